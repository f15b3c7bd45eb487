import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Input,
  input,
  output,
  signal,
} from '@angular/core';
import { Cancel16IconComponent } from '../icons/cancel-16-icon.component';
import { TranslateServiceToken } from '../tokens';

/** Leaves room for the line and the edge of the black disc. */
const RING_INSET = 3;

/**
 * A progress ring with a cross to cancel, inside a toast. The app's style sheets don't apply there, so every style
 * stands on its element.
 */
@Component({
  selector: 'lib-toast-loader',
  imports: [Cancel16IconComponent],
  host: { '[attr.aria-label]': 'name', '(click)': 'cancel.emit()' },
  template: `
    <span
      style="position: relative; display: flex; align-items: center; justify-content: center; color: white"
      [style.width.px]="size()"
      [style.height.px]="size()"
    >
      <svg
        style="position: absolute; inset: 0; transform: rotate(-90deg); border-radius: 50%; background: black"
        fill="none"
        stroke="currentColor"
        stroke-width="2"
        [attr.width]="size()"
        [attr.height]="size()"
      >
        <circle
          style="transition: stroke-dashoffset 0.35s"
          [attr.r]="radius()"
          [attr.cx]="size() / 2"
          [attr.cy]="size() / 2"
          [attr.stroke-dasharray]="strokeDasharray()"
          [attr.stroke-dashoffset]="strokeDashoffset()"
        />
      </svg>
      <cancel-16-icon style="position: relative; display: flex" width="18" height="18" />
    </span>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibToastLoaderComponent {
  readonly size = input(32);
  readonly cancel = output();

  protected readonly name = inject(TranslateServiceToken).instant('button.cancel') as string;
  protected readonly radius = computed(() => this.size() / 2 - RING_INSET);
  protected readonly circumference = computed(() => 2 * Math.PI * this.radius());
  protected readonly strokeDasharray = computed(() => `${this.circumference()} ${this.circumference()}`);
  protected readonly strokeDashoffset = computed(
    () => this.circumference() * (1 - this.shownPercent() / 100),
  );

  private readonly shownPercent = signal(0);

  get percent(): number {
    return this.shownPercent();
  }

  /** Not an input, since the component is made by code. */
  @Input()
  set percent(percent: number) {
    this.shownPercent.set(percent);
  }
}
