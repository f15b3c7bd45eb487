import { computed, Injectable, signal } from '@angular/core';
import { planFigure } from './plan-figure';
import { PlanGestures, type Point } from './plan-gestures';
import type { StructurePlan } from '@app/models/structure-plan';

export interface Size {
  width: number;
  height: number;
}

const TAP_PAUSE_MS = 100;

/** The plan's position and zoom. */
@Injectable()
export class StructurePlanViewModel {
  private readonly ZOOM_BY_BUTTON_SCALE = 1.2;

  readonly structurePlan = signal<StructurePlan | undefined>(undefined);
  /** The picture's size in pixels; undefined before it has loaded. */
  readonly picture = signal<Size | undefined>(undefined);
  readonly scene = signal<Size>({ width: 0, height: 0 });
  private readonly view = signal({ zoom: 1, x: 0, y: 0 });
  private readonly isZoomed = signal(false);

  readonly figures = computed(() =>
    (this.structurePlan()?.shapes ?? []).flatMap((shape) => {
      const figure = planFigure(shape);
      return figure ? [{ ...figure, shape }] : [];
    }),
  );

  /** Fits the picture to the width of the scene, in the middle of its height. */
  readonly fitting = computed(() => {
    const [picture, scene] = [this.picture(), this.scene()];
    if (!picture) return '';
    const scale = scene.width / picture.width;
    return `translate(0 ${(scene.height - picture.height * scale) / 2}) scale(${scale})`;
  });

  readonly transform = computed(() => {
    const { zoom, x, y } = this.view();
    return `translate(${x} ${y}) scale(${zoom})`;
  });

  /** Keeps outlines thin when the plan is zoomed. */
  readonly normalizeStrokeWidth = computed(() => {
    const { zoom } = this.view();
    return this.isZoomed() ? `${(1 / zoom + 0.2) * zoom}px` : null;
  });

  private lastZoom = 1;
  private gestureEndTime?: number;

  get zoom(): number {
    return this.view().zoom;
  }

  onZoomInClick(): void {
    this.zoomByButton(this.ZOOM_BY_BUTTON_SCALE);
  }

  onZoomOutClick(): void {
    this.zoomByButton(1 / this.ZOOM_BY_BUTTON_SCALE);
  }

  setGesturesHandlers(element: Element): PlanGestures {
    return new PlanGestures(element, {
      pinch: (scale, center) => this.zoomTo(this.lastZoom * scale, center),
      pinchEnd: () => {
        this.lastZoom = this.zoom;
        this.gestureEndTime = Date.now();
      },
      pan: (by) => this.view.update(({ zoom, x, y }) => ({ zoom, x: x + by.x, y: y + by.y })),
      panEnd: () => (this.gestureEndTime = Date.now()),
    });
  }

  /** Whether a click is a tap, not the end of a gesture. */
  isTap(): boolean {
    return this.gestureEndTime === undefined || Date.now() - this.gestureEndTime > TAP_PAUSE_MS;
  }

  private zoomByButton(factor: number): void {
    const { width, height } = this.scene();
    this.lastZoom *= factor;
    this.zoomTo(this.lastZoom, { x: width / 2, y: height / 2 });
  }

  /** Zooms around a point, which stays where it is. */
  private zoomTo(zoom: number, { x, y }: Point): void {
    this.isZoomed.set(true);
    this.view.update((view) => {
      const growth = zoom / view.zoom;
      return { zoom, x: x - (x - view.x) * growth, y: y - (y - view.y) * growth };
    });
  }
}
