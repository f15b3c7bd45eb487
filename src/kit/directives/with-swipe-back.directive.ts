import {
  afterNextRender,
  booleanAttribute,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import type { Gesture, GestureDetail } from '@ionic/angular';
import { GestureController } from '@ionic/angular/gesture-controller';

const FURTHEST_START = 150;
const SHORTEST_WAY = 70;

/** Emits for a swipe to the right that begins near the left edge. */
@Directive({ selector: '[withSwipeBack]' })
export class WithSwipeBackDirective {
  /** Read only once, after the element was drawn. */
  readonly swipeBackDisabled = input(false, { transform: booleanAttribute });
  readonly backSwiped = output();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly gestures = inject(GestureController);
  private gesture?: Gesture;

  constructor() {
    afterNextRender(() => this.listen());
    inject(DestroyRef).onDestroy(() => this.gesture?.destroy());
  }

  private listen(): void {
    if (this.swipeBackDisabled()) return;
    this.gesture = this.gestures.create({
      el: this.host,
      gestureName: 'swipe-back',
      onEnd: (detail) => this.finish(detail),
    });
    this.gesture.enable();
  }

  private finish({ startX, deltaX, deltaY }: GestureDetail): void {
    if (startX < FURTHEST_START && deltaX > SHORTEST_WAY && deltaX > deltaY) this.backSwiped.emit();
  }
}
