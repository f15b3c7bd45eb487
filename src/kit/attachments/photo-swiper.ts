import Swiper from 'swiper';
import { Pagination, Scrollbar, Zoom } from 'swiper/modules';

export function createPhotoSwiper(container: HTMLElement, initialSlide: number): Swiper {
  return new Swiper(container, {
    initialSlide,
    modules: [Pagination, Scrollbar, Zoom],
    pagination: { el: '.swiper-pagination' },
    scrollbar: { el: '.swiper-scrollbar' },
    zoom: true,
  });
}
