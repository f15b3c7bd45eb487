import Swiper from 'swiper';

/** The slider library with named slides, which may come and go. */
export class SlidesSwiper {
  private readonly swiper: Swiper;

  /** @param onShown gets the name of each slide that comes into view. */
  constructor(
    container: HTMLElement,
    private readonly onShown: (name: string) => void,
  ) {
    this.swiper = new Swiper(container, {
      spaceBetween: 32,
      autoHeight: true,
      on: { activeIndexChange: () => this.tellShown() },
    });
    this.tellShown();
  }

  /** Measures the slides again and stays on the same one. */
  update(canSwipe: boolean): void {
    // When the last slide disappears, the library itself moves to the one before.
    const [before, activeIndex] = [this.names(), this.swiper.activeIndex];
    this.swiper.allowTouchMove = canSwipe;
    this.swiper.update();
    const index = slideToKeep(before, this.names(), activeIndex);
    if (index !== undefined) this.swiper.slideTo(index);
    this.tellShown();
  }

  show(name: string): void {
    this.swiper.slideTo(this.names().indexOf(name));
  }

  destroy(): void {
    this.swiper.destroy();
  }

  private tellShown(): void {
    // The library reports the first slide from its constructor, before `swiper` is set.
    if (this.swiper) this.onShown(this.names()[this.swiper.activeIndex]);
  }

  private names(): string[] {
    return this.swiper.slides.map(({ dataset }) => dataset['slide'] ?? '');
  }
}

/**
 * Returns the place to move to, so that the same slide stays in view: nothing if it has not moved, 0 if it has gone.
 */
export function slideToKeep(before: string[], after: string[], activeIndex: number): number | undefined {
  if (before.length === after.length || activeIndex === 0) return undefined;
  const kept = before[activeIndex];
  return after[activeIndex] === kept ? undefined : Math.max(after.indexOf(kept), 0);
}
