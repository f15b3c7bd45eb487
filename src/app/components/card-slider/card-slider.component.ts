import { DOCUMENT } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  contentChildren,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { CardSlideComponent } from './card-slide.component';
import { SlidesSwiper } from './slides-swiper';

/**
 * The slides of a card, `app-card-slide`, which may come and go. The agent stays on the same slide, and the slider
 * takes its height.
 */
@Component({
  selector: 'app-card-slider',
  host: { class: 'surface-card' },
  template: `
    <div #container class="swiper swiper-autoheight">
      <div
        class="swiper-wrapper"
        (pointerdown)="keepToScrolling($event)"
        (touchstart)="keepToScrolling($event)"
      >
        <ng-content />
      </div>
    </div>
    @if (slides().length > 1) {
      <div class="bullets">
        @for (slide of slides(); track slide) {
          <button
            type="button"
            [attr.aria-label]="slide.title()"
            [attr.aria-current]="slide.isShown()"
            (click)="swiper?.show(slide.name())"
          ></button>
        }
      </div>
    }
  `,
  styleUrl: './card-slider.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardSliderComponent {
  private readonly document = inject(DOCUMENT);

  protected readonly slides = contentChildren(CardSlideComponent);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly shownName = signal<string | undefined>(undefined);
  protected swiper?: SlidesSwiper;
  private scheduledUpdate?: ReturnType<typeof setTimeout>;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      this.swiper = new SlidesSwiper(this.container().nativeElement, (name) => this.shownName.set(name));
    });
    // Fires when a slide appears, disappears or changes its height.
    const observer = new ResizeObserver(() => this.updateSlider());
    effect(() => this.slides().forEach(({ element }) => observer.observe(element)));
    // Not earlier, since slides inside a condition or loop have no names yet.
    afterRenderEffect(() => {
      const shown = this.shownName() ?? this.slides().at(0)?.name();
      for (const slide of this.slides()) slide.isShown.set(slide.name() === shown);
    });
    fromEvent(this.document, 'selectionchange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.updateSlider());
    destroyRef.onDestroy(() => {
      observer.disconnect();
      clearTimeout(this.scheduledUpdate);
      this.swiper?.destroy();
    });
  }

  /** Wide tables and code scroll sideways: a finger on them must not move the slide. */
  protected keepToScrolling(event: Event): void {
    let element = event.target as Element;
    while (element !== event.currentTarget && !scrollsSideways(element)) element = element.parentElement!;
    if (element !== event.currentTarget) event.stopPropagation();
  }

  /** Runs once for all changes of one turn. */
  private updateSlider(): void {
    clearTimeout(this.scheduledUpdate);
    // A finger that selects text must not move the slide.
    this.scheduledUpdate = setTimeout(() => this.swiper?.update(!this.isTextSelected()));
  }

  private isTextSelected(): boolean {
    return this.document.getSelection()?.type === 'Range';
  }
}

function scrollsSideways(element: Element): boolean {
  return element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX);
}
