import Swiper from 'swiper';
import { Pagination } from 'swiper/modules';

/** Slides that come and go, each known by its name. */
export class SlidesSwiper {
  private readonly swiper: Swiper;

  constructor(container: HTMLElement) {
    this.swiper = new Swiper(container, {
      modules: [Pagination],
      pagination: { el: container.querySelector<HTMLElement>('.swiper-pagination') },
      spaceBetween: 32,
      autoHeight: true,
    });
  }

  /** Measures anew, and stays with the slide that the agent looks at. */
  update(canSwipe: boolean): void {
    const before = this.names();
    this.swiper.allowTouchMove = canSwipe;
    this.swiper.update();
    const index = slideToKeep(before, this.names(), this.swiper.activeIndex);
    if (index !== undefined) this.swiper.slideTo(index);
  }

  destroy(): void {
    this.swiper.destroy();
  }

  private names(): string[] {
    return this.swiper.slides.map(({ dataset }) => dataset['slide'] ?? '');
  }
}

/** Where to go so that the same slide stays in view: nowhere, to its new place, or to the first when it is gone. */
export function slideToKeep(before: string[], after: string[], activeIndex: number): number | undefined {
  if (before.length === after.length || activeIndex === 0) return undefined;
  const kept = before[activeIndex];
  return after[activeIndex] === kept ? undefined : Math.max(after.indexOf(kept), 0);
}
