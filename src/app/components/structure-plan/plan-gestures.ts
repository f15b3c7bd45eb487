export interface Point {
  x: number;
  y: number;
}

export interface PlanGestureHandlers {
  /** `scale` is relative to the start of the pinch. */
  pinch: (scale: number, center: Point) => void;
  pinchEnd: () => void;
  /** `by` is the distance since the last call. */
  pan: (by: Point) => void;
  panEnd: () => void;
}

/** A finger moves as much while it taps. */
const PAN_THRESHOLD_PX = 10;

/** Recognizes panning and pinching on an element. */
export class PlanGestures {
  private readonly pointers = new Map<number, Point>();
  private readonly listeners = new AbortController();
  private start?: Point;
  private last?: Point;
  private startDistance = 0;

  constructor(
    private readonly element: Element,
    private readonly handlers: PlanGestureHandlers,
  ) {
    const { signal } = this.listeners;
    const on = (type: string, listen: (event: PointerEvent) => void) =>
      element.addEventListener(type, (event) => listen(event as PointerEvent), { signal });
    on('pointerdown', (event) => this.press(event));
    on('pointermove', (event) => this.move(event));
    // A finger may also leave the plan while it pans.
    for (const type of ['pointerup', 'pointercancel', 'pointerleave'])
      on(type, (event) => this.release(event));
  }

  destroy(): void {
    this.listeners.abort();
  }

  private press(event: PointerEvent): void {
    if (this.pointers.size === 2) return;
    this.endPan();
    this.pointers.set(event.pointerId, this.pointOf(event));
    if (this.pointers.size === 2) this.startDistance = this.distance;
    else this.start = this.pointOf(event);
  }

  private move(event: PointerEvent): void {
    if (!this.pointers.has(event.pointerId)) return;
    const point = this.pointOf(event);
    this.pointers.set(event.pointerId, point);
    if (this.pointers.size === 2) this.handlers.pinch(this.distance / this.startDistance, this.center);
    else this.movePan(point);
  }

  private release({ pointerId }: PointerEvent): void {
    const wasPinch = this.pointers.size === 2;
    if (!this.pointers.delete(pointerId)) return;
    this.endPan();
    if (wasPinch) this.handlers.pinchEnd();
  }

  private movePan(point: Point): void {
    if (!this.last) {
      if (!this.start || Math.hypot(point.x - this.start.x, point.y - this.start.y) < PAN_THRESHOLD_PX)
        return;
      this.last = this.start;
    }
    this.handlers.pan({ x: point.x - this.last.x, y: point.y - this.last.y });
    this.last = point;
  }

  private endPan(): void {
    if (this.last) this.handlers.panEnd();
    this.start = this.last = undefined;
  }

  private get distance(): number {
    const [a, b] = [...this.pointers.values()];
    return Math.max(1, Math.hypot(a.x - b.x, a.y - b.y));
  }

  private get center(): Point {
    const [a, b] = [...this.pointers.values()];
    return { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
  }

  private pointOf({ clientX, clientY }: PointerEvent): Point {
    const { left, top } = this.element.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  }
}
