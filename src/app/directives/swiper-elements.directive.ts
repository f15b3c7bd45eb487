import { Directive } from '@angular/core';

/** Registers the slider library's elements for the templates that use them. */
@Directive({ selector: 'swiper-container, swiper-slide' })
export class SwiperElementsDirective {}
