import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** A ring that fills clockwise from the top. */
@Component({
  selector: 'lib-progress-circle-loader',
  template: `
    <svg [attr.width]="side()" [attr.height]="side()" [attr.stroke-width]="stroke()">
      <circle class="background" [attr.r]="radius()" [attr.cx]="side() / 2" [attr.cy]="side() / 2" />
      <circle
        class="progress"
        [attr.r]="radius()"
        [attr.cx]="side() / 2"
        [attr.cy]="side() / 2"
        [attr.stroke-dasharray]="circumference()"
        [attr.stroke-dashoffset]="offset()"
      />
    </svg>
  `,
  styles: `
    :host {
      --background-ring-color: transparent;
      --progress-ring-color: currentColor;
      display: inline-flex;
    }
    circle {
      fill: none;
    }
    .background {
      stroke: var(--background-ring-color);
    }
    .progress {
      stroke: var(--progress-ring-color);
      transform: rotate(-90deg);
      transform-origin: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibProgressCircleLoaderComponent {
  /** In percent. */
  readonly progress = input(50);
  readonly radius = input(7);
  readonly stroke = input(2);

  protected readonly side = computed(() => 2 * this.radius() + this.stroke());
  protected readonly circumference = computed(() => 2 * Math.PI * this.radius());
  protected readonly offset = computed(() => {
    const shown = Math.min(Math.max(this.progress(), 0), 100);
    return ((100 - shown) * this.circumference()) / 100;
  });
}
