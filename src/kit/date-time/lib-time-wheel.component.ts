import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Moment } from '../dates/moment';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import type { TimeParts } from './date-time-picker.view-model';
import { LibWheelColumnComponent, type WheelItem } from './lib-wheel-column.component';

const HOURS_IN_DAY = 24;
const MINUTES_IN_HOUR = 60;

/** Wheels for hours and minutes. A time outside the limits can't be chosen. */
@Component({
  selector: 'lib-time-wheel',
  imports: [LibTranslatePipe, LibWheelColumnComponent],
  template: `
    <lib-wheel-column
      [attr.aria-label]="'modals.new-time-entry.hours' | translate"
      [items]="hours()"
      [selectedIndex]="hour()"
      (selectedIndexChange)="timeChanged.emit({ hours: $event, minutes: minute() })"
    />
    <div class="divider"></div>
    <lib-wheel-column
      [attr.aria-label]="'modals.new-time-entry.minutes' | translate"
      [items]="minutes()"
      [selectedIndex]="minute()"
      (selectedIndexChange)="timeChanged.emit({ hours: hour(), minutes: $event })"
    />
  `,
  styleUrl: './wheels.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibTimeWheelComponent {
  readonly selected = input.required<Moment>();
  readonly min = input.required<Moment>();
  readonly max = input.required<Moment>();

  readonly timeChanged = output<TimeParts>();

  protected readonly hour = computed(() => this.selected().hour());
  protected readonly minute = computed(() => this.selected().minute());

  protected readonly hours = computed(() => this.items(HOURS_IN_DAY, MINUTES_IN_HOUR, 0));
  protected readonly minutes = computed(() => this.items(MINUTES_IN_HOUR, 1, this.hour() * MINUTES_IN_HOUR));

  /** Makes `count` items of `span` minutes each, beginning at the minute `start` of the day. */
  private items(count: number, span: number, start: number): WheelItem[] {
    const lower = this.minuteOfBound(this.min()) ?? -Infinity;
    const upper = this.minuteOfBound(this.max()) ?? Infinity;
    return Array.from({ length: count }, (_, value) => {
      const from = start + value * span;
      const disabled = from + span - 1 < lower || from > upper;
      return { label: String(value).padStart(2, '0'), value, disabled };
    });
  }

  private minuteOfBound(bound: Moment): number | undefined {
    return this.selected().isSame(bound, 'day') ? bound.hour() * MINUTES_IN_HOUR + bound.minute() : undefined;
  }
}
