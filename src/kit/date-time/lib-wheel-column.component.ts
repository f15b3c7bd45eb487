import {
  afterNextRender,
  afterRenderEffect,
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

export interface WheelItem {
  label: string;
  value: number;
  disabled: boolean;
}

const ITEM_HEIGHT = 40;
const VIEWPORT_HEIGHT = 200;
const PAD_HEIGHT = (VIEWPORT_HEIGHT - ITEM_HEIGHT) / 2;
const SETTLE_DELAY = 100;
const MAX_DISTANCE = 3;
const CENTER_FONT = 15;
const ANIMATION_DURATION = 280;

/** A wheel. The item that stops in the middle is chosen. */
@Component({
  selector: 'lib-wheel-column',
  template: `
    <div #viewport class="viewport">
      <div class="pad"></div>
      @for (item of items(); track item.value) {
        <div class="item" [class.disabled]="item.disabled">{{ item.label }}</div>
      }
      <div class="pad"></div>
    </div>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
    }
    .viewport {
      height: 200px;
      overflow-y: scroll;
      overscroll-behavior: contain;
      scrollbar-width: none;
    }
    .viewport::-webkit-scrollbar {
      display: none;
    }
    .pad {
      height: 80px;
    }
    .item {
      display: grid;
      place-items: center;
      height: 40px;
      font-size: 12px;
      text-transform: uppercase;
      white-space: nowrap;
    }
    .disabled {
      opacity: 0.35;
    }
  `,
  host: {
    role: 'spinbutton',
    tabindex: '0',
    '[attr.aria-valuenow]': 'items()[selectedIndex()]?.value',
    '[attr.aria-valuetext]': 'items()[selectedIndex()]?.label',
    '(keydown.arrowUp)': 'step($event, 1)',
    '(keydown.arrowDown)': 'step($event, -1)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibWheelColumnComponent {
  readonly items = input<WheelItem[]>([]);
  readonly selectedIndex = input(0);
  readonly selectedIndexChange = output<number>();

  private readonly viewport = viewChild.required<ElementRef<HTMLElement>>('viewport');
  private readonly app = inject(ApplicationRef);
  private itemElements: HTMLElement[] = [];
  private settleTimer = 0;
  private gradingFrame = 0;
  private animationFrame = 0;
  /** The scroll position at which the running animation will end. */
  private target: number | null = null;
  private isPointerDown = false;
  /** True from the agent's first touch until the wheel has stopped. */
  private isTurning = false;
  private readonly end = new AbortController();

  constructor() {
    // Runs after drawing, since the items have no positions before.
    afterRenderEffect(() => {
      this.items();
      this.itemElements = [];
      this.show(this.selectedIndex());
    });
    afterNextRender(() => this.listen());
    inject(DestroyRef).onDestroy(() => {
      this.end.abort();
      clearTimeout(this.settleTimer);
      cancelAnimationFrame(this.gradingFrame);
      cancelAnimationFrame(this.animationFrame);
    });
  }

  /** Added by hand, so that a spinning wheel doesn't redraw the picker. */
  private listen(): void {
    const { nativeElement } = this.viewport();
    const options = { passive: true, signal: this.end.signal };
    nativeElement.addEventListener('scroll', () => this.onScroll(), options);
    // Stopped, since a sheet around the wheel would close by the same movement.
    nativeElement.addEventListener('touchstart', (event) => event.stopPropagation(), options);
    nativeElement.addEventListener('wheel', () => (this.isTurning = true), options);
    for (const press of ['touchstart', 'pointerdown']) {
      nativeElement.addEventListener(press, () => this.onPress(), options);
    }
    window.addEventListener('pointerdown', (event) => this.onPressElsewhere(event), {
      ...options,
      capture: true,
    });
    // A mouse can be released outside the wheel. A finger that scrolls ends its pointer event, but not its touch event.
    for (const release of ['touchend', 'touchcancel', 'pointerup']) {
      window.addEventListener(release, () => this.onRelease(), options);
    }
  }

  private onScroll(): void {
    this.gradeLater();
    clearTimeout(this.settleTimer);
    if (!this.isPointerDown) this.settleLater();
  }

  private onPress(): void {
    this.isPointerDown = this.isTurning = true;
    this.stopAnimation();
    clearTimeout(this.settleTimer);
  }

  /** A tap outside chooses the item that is in the middle now, even if the wheel is still turning. */
  private onPressElsewhere({ target }: Event): void {
    if (!this.isTurning || (target as Element).closest('lib-wheel-column')) return;
    clearTimeout(this.settleTimer);
    this.settle();
  }

  private onRelease(): void {
    if (!this.isPointerDown) return;
    this.isPointerDown = false;
    clearTimeout(this.settleTimer);
    this.settleLater();
  }

  private settleLater(): void {
    this.settleTimer = window.setTimeout(() => this.settle(), SETTLE_DELAY);
  }

  private settle(): void {
    this.isTurning = false;
    const last = this.items().length - 1;
    if (last < 0 || this.target !== null) return;
    const reached = Math.round(this.viewport().nativeElement.scrollTop / ITEM_HEIGHT);
    const index = nearestEnabled(this.items(), Math.min(Math.max(reached, 0), last));
    this.animateTo(index * ITEM_HEIGHT);
    if (index !== this.selectedIndex()) this.choose(index);
  }

  protected step(event: Event, direction: 1 | -1): void {
    event.preventDefault();
    this.isTurning = false;
    const items = this.items();
    let index = this.selectedIndex() + direction;
    while (items[index]?.disabled) index += direction;
    if (items[index]) this.choose(index);
  }

  /** Told at once, since the wheel beside it may stop at the same moment and needs this choice. */
  private choose(index: number): void {
    this.selectedIndexChange.emit(index);
    this.app.tick();
  }

  private show(index: number): void {
    const offset = index * ITEM_HEIGHT;
    // The parent answers each choice with the same index. A change by another wheel must not move this one while the
    // agent is turning it.
    if (this.target !== offset && !this.isTurning) {
      this.stopAnimation();
      this.viewport().nativeElement.scrollTop = offset;
    }
    this.grade();
  }

  private gradeLater(): void {
    this.gradingFrame ||= requestAnimationFrame(() => this.grade());
  }

  /** Makes items smaller with their distance from the middle. */
  private grade(): void {
    this.gradingFrame = 0;
    const { nativeElement } = this.viewport();
    if (!this.itemElements.length)
      this.itemElements = [...nativeElement.querySelectorAll<HTMLElement>('.item')];
    const middle = nativeElement.scrollTop + VIEWPORT_HEIGHT / 2;
    this.itemElements.forEach(({ style }, index) => {
      const center = PAD_HEIGHT + ITEM_HEIGHT * (index + 0.5);
      const distance = Math.min(Math.abs(center - middle) / ITEM_HEIGHT, MAX_DISTANCE);
      style.fontSize = `${CENTER_FONT - distance}px`;
      style.fontWeight = distance < 0.5 ? '600' : '500';
    });
  }

  private animateTo(target: number): void {
    this.stopAnimation();
    const { nativeElement } = this.viewport();
    const start = nativeElement.scrollTop;
    if (Math.abs(target - start) < 0.5) return;
    const startTime = performance.now();
    const step = (now: number) => {
      const progress = Math.min(Math.max(now - startTime, 0) / ANIMATION_DURATION, 1);
      nativeElement.scrollTop = start + (target - start) * (1 - (1 - progress) ** 3);
      if (progress < 1) this.animationFrame = requestAnimationFrame(step);
      else this.rest();
    };
    this.target = target;
    this.animationFrame = requestAnimationFrame(step);
  }

  /** The parent may have chosen another item. */
  private rest(): void {
    this.target = null;
    this.show(this.selectedIndex());
  }

  private stopAnimation(): void {
    cancelAnimationFrame(this.animationFrame);
    this.target = null;
  }
}

/** Of two items that are equally near, it takes the lower one. */
export function nearestEnabled(items: WheelItem[], index: number): number {
  for (let distance = 0; distance < items.length; distance++) {
    for (const candidate of [index - distance, index + distance]) {
      if (items[candidate] && !items[candidate].disabled) return candidate;
    }
  }
  return index;
}
