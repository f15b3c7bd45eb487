import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

interface Point {
  x: number;
  y: number;
}

const PRESS_TIME = 700;

/** A finger that stays at its place. The tap that follows is ignored. */
@Directive({
  selector: '[longPress]',
  host: {
    '(touchend)': 'onTouchEnd($event)',
    '(touchcancel)': 'onTouchCancel()',
  },
})
export class LongPressDirective {
  readonly CANCEL_DISTANCE = 20;

  /** The first touch, at which a menu can open. */
  readonly press = output<TouchEvent>();

  private isPressed = false;
  private startPosition: Point = { x: 0, y: 0 };
  private endPosition: Point = this.startPosition;
  private pressTimeout?: ReturnType<typeof setTimeout>;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Added as a passive listener, so that a list can scroll without waiting for it.
    host.addEventListener('touchstart', (event) => this.onTouchStart(event), { passive: true });
    host.addEventListener('touchmove', (event) => this.onTouchMove(event), { passive: true });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.pressTimeout));
  }

  private onTouchStart(event: TouchEvent): void {
    this.isPressed = false;
    this.startPosition = this.endPosition = getTouchPosition(event);
    clearTimeout(this.pressTimeout);
    this.pressTimeout = setTimeout(() => this.pressUnlessMoved(event), PRESS_TIME);
  }

  private onTouchMove(event: TouchEvent): void {
    this.endPosition = getTouchPosition(event);
  }

  protected onTouchEnd(event: TouchEvent): void {
    clearTimeout(this.pressTimeout);
    if (!this.isPressed) return;
    event.preventDefault();
    event.stopPropagation();
  }

  /** The touch has become a scroll, or a call came in. */
  protected onTouchCancel(): void {
    clearTimeout(this.pressTimeout);
  }

  private pressUnlessMoved(event: TouchEvent): void {
    if (getDistanceBetweenPoints(this.startPosition, this.endPosition) > this.CANCEL_DISTANCE) return;
    this.isPressed = true;
    this.press.emit(event);
  }
}

function getTouchPosition({ touches }: TouchEvent): Point {
  return { x: touches[0].clientX, y: touches[0].clientY };
}

function getDistanceBetweenPoints(a: Point, b: Point): number {
  return Math.hypot(a.x - b.x, a.y - b.y);
}
