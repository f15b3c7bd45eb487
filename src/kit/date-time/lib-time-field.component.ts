import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { Moment } from '../dates/moment';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import type { TimeParts } from './date-time-picker.view-model';
import { LibTimeWheelComponent } from './lib-time-wheel.component';

/** The picked time. A tap opens the wheels. */
@Component({
  selector: 'lib-time-field',
  imports: [LibTimeWheelComponent, LibTranslatePipe],
  template: `
    <span id="lib-time-field-label">{{ 'modals.datetime-picker.time' | translate }}</span>
    <button
      #button
      type="button"
      id="lib-time-field-value"
      aria-labelledby="lib-time-field-label lib-time-field-value"
      [attr.aria-expanded]="isOpen()"
      (click)="toggle()"
    >
      {{ text() }}
    </button>
    @if (isOpen()) {
      <button
        type="button"
        class="layer"
        tabindex="-1"
        aria-hidden="true"
        (click)="isOpen.set(false)"
      ></button>
      <div #card class="card">
        <lib-time-wheel
          [selected]="selected()"
          [min]="min()"
          [max]="max()"
          (timeChanged)="timeChanged.emit($event)"
        />
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
      justify-content: space-between;
      color: var(--TEXT_BASE_ON_LIGHT);
    }
    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    button {
      flex: none;
      min-width: 80px;
      height: var(--tap-target);
      border-radius: var(--radius-field);
      background: var(--surface-sunken);
      font-weight: 600;
      font-variant-numeric: tabular-nums;
    }
    button[aria-expanded='true'] {
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    .layer {
      position: fixed;
      inset: 0;
      z-index: 1;
      width: 100%;
      height: 100%;
      background: none;
      cursor: default;
    }
    .card {
      position: absolute;
      right: 0;
      bottom: calc(100% + 8px);
      z-index: 2;
      width: 170px;
      border-radius: var(--radius-card);
      background: var(--surface);
      box-shadow:
        var(--shadow),
        0 8px 32px rgb(20 32 46 / 18%);
      animation: rise 0.16s ease-out;
    }
    @keyframes rise {
      from {
        opacity: 0;
        transform: translateY(8px);
      }
    }
  `,
  host: { '(keydown.escape)': 'closeWheels($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibTimeFieldComponent {
  readonly time = input.required<TimeParts>();
  readonly selected = input.required<Moment>();
  readonly min = input.required<Moment>();
  readonly max = input.required<Moment>();

  readonly timeChanged = output<TimeParts>();

  protected readonly isOpen = signal(false);
  private readonly button = viewChild.required<ElementRef<HTMLElement>>('button');
  protected readonly text = computed(() =>
    [this.time().hours, this.time().minutes].map((part) => String(part).padStart(2, '0')).join(':'),
  );

  private readonly card = viewChild<ElementRef<HTMLElement>>('card');

  constructor() {
    // A phone held sideways has too little room above the button.
    afterRenderEffect(() => this.card()?.nativeElement.scrollIntoView?.({ block: 'nearest' }));
  }

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }

  /** Stopped, since the same key would also close the whole picker. */
  protected closeWheels(event: Event): void {
    if (!this.isOpen()) return;
    event.stopPropagation();
    this.isOpen.set(false);
    this.button().nativeElement.focus();
  }
}
