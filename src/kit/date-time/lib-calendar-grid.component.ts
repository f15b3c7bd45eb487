import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { GestureController } from '@ionic/angular/gesture-controller';
import { moment, type Moment } from '../dates/moment';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';
import { DateTimePickerViewModel } from './date-time-picker.view-model';

type DayState = 'disabled' | 'selected' | 'today' | 'default' | 'off-month';

const SWIPE_THRESHOLD = 50;
const GRID_WEEKS = 6;
const DAYS_IN_WEEK = 7;
const SATURDAY = 6;
const SUNDAY = 0;

/** One month in six weeks, with days of the months before and after. */
@Component({
  selector: 'lib-calendar-grid',
  imports: [LibIconButtonComponent],
  templateUrl: './lib-calendar-grid.component.html',
  styleUrl: './lib-calendar-grid.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibCalendarGridComponent {
  readonly visibleMonth = input.required<Moment>();
  readonly selected = input.required<Moment>();
  readonly timezone = input.required<string>();
  readonly firstDayOfWeek = input.required<number>();

  readonly dayPick = output<Moment>();
  readonly swipeLeft = output();
  readonly swipeRight = output();

  protected readonly weekdays = computed(() =>
    range(DAYS_IN_WEEK).map((offset) => {
      const day = (this.firstDayOfWeek() + offset) % DAYS_IN_WEEK;
      return { label: moment.weekdaysMin(day), isWeekend: isWeekend(day) };
    }),
  );

  protected readonly weeks = computed(() => {
    const first = this.visibleMonth().clone().startOf('month');
    const daysBefore = (first.day() - this.firstDayOfWeek() + DAYS_IN_WEEK) % DAYS_IN_WEEK;
    return range(GRID_WEEKS).map((week) => {
      const days = range(DAYS_IN_WEEK).map((day) => cell(first, week * DAYS_IN_WEEK + day - daysBefore));
      return { key: days[0].key, days };
    });
  });

  private readonly vm = inject(DateTimePickerViewModel);
  private readonly today = computed(() => moment.tz(this.timezone()));

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const gestures = inject(GestureController);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const swipe = gestures.create({
        el: element,
        gestureName: 'calendar-swipe',
        threshold: SWIPE_THRESHOLD,
        onEnd: ({ deltaX }) => this.onSwipe(deltaX),
      });
      swipe.enable();
      destroyRef.onDestroy(() => swipe.destroy());
    });
  }

  protected stateOf(date: Moment): DayState {
    if (this.vm.isOutOfDayRange(date)) return 'disabled';
    if (date.isSame(this.selected(), 'day')) return 'selected';
    if (date.isSame(this.today(), 'day')) return 'today';
    return date.isSame(this.visibleMonth(), 'month') ? 'default' : 'off-month';
  }

  protected isWeekendDay(date: Moment): boolean {
    return isWeekend(date.day());
  }

  protected onDayTap(date: Moment): void {
    if (this.stateOf(date) !== 'disabled') this.dayPick.emit(date.clone());
  }

  private onSwipe(distance: number): void {
    if (distance <= -SWIPE_THRESHOLD) this.swipeLeft.emit();
    if (distance >= SWIPE_THRESHOLD) this.swipeRight.emit();
  }
}

/** Each day is computed by itself, since some zones change their clocks at midnight. */
function cell(first: Moment, offset: number): { key: string; label: string; date: Moment } {
  const date = first.clone().add(offset, 'days').startOf('day');
  return { key: date.format('YYYY-MM-DD'), label: String(date.date()), date };
}

function isWeekend(day: number): boolean {
  return day === SATURDAY || day === SUNDAY;
}

function range(length: number): number[] {
  return Array.from({ length }, (_, index) => index);
}
