import Swiper from 'swiper';

/** Slides that come and go, each known by its name. */
export class SlidesSwiper {
  private readonly swiper: Swiper;

  /** @param onShown hears the name of each slide that comes into view. */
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

  /** Measures anew, and stays with the slide that the agent looks at. */
  update(canSwipe: boolean): void {
    // The slider itself goes to the neighbour of a last slide that has gone.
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
    // The first change is told from within the slider's own constructor.
    if (this.swiper) this.onShown(this.names()[this.swiper.activeIndex]);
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
