import { Directive } from '@angular/core';

/** Makes the slider's own elements known to the templates that use them. */
@Directive({ selector: 'swiper-container, swiper-slide' })
export class SwiperElementsDirective {}
