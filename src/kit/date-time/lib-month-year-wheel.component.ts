import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { moment, type Moment } from '../dates/moment';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import type { MonthYear } from './date-time-picker.view-model';
import { LibWheelColumnComponent, type WheelItem } from './lib-wheel-column.component';

/** Wheels for month and year. They offer only months within the limits. */
@Component({
  selector: 'lib-month-year-wheel',
  imports: [LibTranslatePipe, LibWheelColumnComponent],
  template: `
    <lib-wheel-column
      [attr.aria-label]="'modals.datetime-picker.month' | translate"
      [items]="months()"
      [selectedIndex]="monthIndex()"
      (selectedIndexChange)="onMonthTurned($event)"
    />
    <div class="divider"></div>
    <lib-wheel-column
      [attr.aria-label]="'modals.datetime-picker.year' | translate"
      [items]="years()"
      [selectedIndex]="yearIndex()"
      (selectedIndexChange)="onYearTurned($event)"
    />
  `,
  styleUrl: './wheels.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibMonthYearWheelComponent {
  readonly month = input.required<Moment>();
  readonly min = input.required<Moment>();
  readonly max = input.required<Moment>();
  readonly timezone = input.required<string>();

  readonly monthYearChanged = output<MonthYear>();

  protected readonly years = computed(() => {
    const first = this.min().year();
    return Array.from({ length: this.max().year() - first + 1 }, (_, index) => {
      const year = first + index;
      return { label: String(year), value: year, disabled: false };
    });
  });
  protected readonly yearIndex = computed(() => this.month().year() - this.min().year());

  private readonly year = computed(() => this.month().year());
  protected readonly months = computed(() => this.monthsOf(this.year()));
  protected readonly monthIndex = computed(() => closestMonthIndex(this.months(), this.month().month()));

  protected onMonthTurned(index: number): void {
    this.monthYearChanged.emit({ month: this.months()[index].value, year: this.year() });
  }

  protected onYearTurned(index: number): void {
    const year = this.years()[index].value;
    const months = this.monthsOf(year);
    this.monthYearChanged.emit({
      month: months[closestMonthIndex(months, this.month().month())].value,
      year,
    });
  }

  private monthsOf(year: number): WheelItem[] {
    return moment
      .months()
      .map((label, value) => ({ label, value, disabled: false }))
      .filter(({ value }) => this.isInRange(moment.tz([year, value], this.timezone())));
  }

  private isInRange(month: Moment): boolean {
    return !month.isAfter(this.max(), 'month') && !month.isBefore(this.min(), 'month');
  }
}

/** Returns the month itself, or the nearest one in the list. */
function closestMonthIndex(months: WheelItem[], month: number): number {
  const index = months.findIndex(({ value }) => value >= month);
  return index < 0 ? months.length - 1 : index;
}
