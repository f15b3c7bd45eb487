import { computed, inject, Injectable, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { knownZone, moment, type Moment, type MomentInput, readInZone } from '../dates/moment';
import { LanguageServiceToken, SettingsModelToken } from '../tokens';
import { DEFAULT_DATE_PRESETS, type DatePreset } from './date-presets';

export interface TimeParts {
  hours: number;
  minutes: number;
}

export interface MonthYear {
  /** Counted from 0. */
  month: number;
  year: number;
}

/** Returns why the picked date can't be used. `result` is an ISO text. */
export type DateValidation = (result: string) => string | null | undefined;

export interface DateTimePickerOptions {
  value?: MomentInput;
  withTime: boolean;
  minDate?: MomentInput;
  maxDate?: MomentInput;
  presets?: DatePreset[];
  validate?: DateValidation;
}

/** The state of one open picker. All its dates are in the account's time zone. */
@Injectable()
export class DateTimePickerViewModel {
  readonly DEFAULT_PAST_YEARS = 100;
  readonly DEFAULT_FUTURE_YEARS = 10;

  private readonly language = inject(LanguageServiceToken);
  private readonly modals = inject(ModalController);

  readonly timezone = knownZone(inject(SettingsModelToken).getSetting('timezone'));
  readonly firstDayOfWeek = this.language.getFirstDayOfWeek();

  presets: DatePreset[] = DEFAULT_DATE_PRESETS;
  validate?: DateValidation;
  withTime = true;
  min = this.now().subtract(this.DEFAULT_PAST_YEARS, 'years').startOf('year');
  max = this.now().add(this.DEFAULT_FUTURE_YEARS, 'years').endOf('year').startOf('minute');

  readonly selected = signal(this.now().startOf('minute'));
  readonly visibleMonth = signal(this.now().startOf('month'));
  readonly monthYearOpen = signal(false);
  readonly error = signal<string | null>(null);

  readonly timeParts = computed<TimeParts>(() => ({
    hours: this.selected().hour(),
    minutes: this.selected().minute(),
  }));
  readonly canPrev = computed(
    () => !this.visibleMonth().clone().subtract(1, 'day').isBefore(this.min, 'day'),
  );
  readonly canNext = computed(() => !this.visibleMonth().clone().add(1, 'month').isAfter(this.max, 'day'));
  readonly activePresetKey = computed(() => {
    const isSelected = (date: Moment) => !this.isOutOfDayRange(date) && date.isSame(this.selected(), 'day');
    return this.presets.find((preset) => isSelected(preset.resolve(this.timezone)))?.key ?? null;
  });

  init(options: DateTimePickerOptions): void {
    moment.locale(this.language.getAppLanguage());
    this.presets = options.presets ?? this.presets;
    this.validate = options.validate;
    this.withTime = options.withTime;
    this.min = this.parse(options.minDate) ?? this.min;
    this.max = this.parse(options.maxDate) ?? this.max;
    this.select(this.parse(options.value) ?? this.now().startOf(this.withTime ? 'minute' : 'day'));
  }

  /** Compares whole days: the day of a limit can still be chosen. */
  isOutOfDayRange(date: Moment): boolean {
    return date.isBefore(this.min, 'day') || date.isAfter(this.max, 'day');
  }

  applyDate(date: Moment): void {
    this.select(this.withTime ? merge(date, this.timeParts()) : date.clone());
    this.error.set(null);
  }

  onPresetPick(preset: DatePreset): void {
    this.applyDate(preset.resolve(this.timezone));
  }

  onTimeChange(time: TimeParts): void {
    this.selected.set(this.clamp(merge(this.selected(), time)));
  }

  /** Keeps the day of the month, or takes the last day of a shorter month. */
  onMonthYearChange({ month, year }: MonthYear): void {
    const target = this.visibleMonth().clone().set({ year, month }).startOf('month');
    target.date(Math.min(this.selected().date(), target.daysInMonth()));
    this.select(merge(target, this.timeParts()));
  }

  onPrevMonth(): void {
    if (this.canPrev())
      this.visibleMonth.update((month) => month.clone().subtract(1, 'month').startOf('month'));
  }

  onNextMonth(): void {
    if (this.canNext()) this.visibleMonth.update((month) => month.clone().add(1, 'month').startOf('month'));
  }

  toggleMonthYear(): void {
    this.monthYearOpen.update((open) => !open);
  }

  onBack(): void {
    if (this.monthYearOpen()) this.monthYearOpen.set(false);
    else this.onCancel();
  }

  onCancel(): void {
    void this.modals.dismiss();
  }

  onSelect(): void {
    const result = this.selected().toISOString(true);
    const error = this.validate?.(result);
    if (error) this.error.set(error);
    else void this.modals.dismiss(result);
  }

  private select(date: Moment): void {
    const selected = this.clamp(date);
    this.selected.set(selected);
    this.visibleMonth.set(selected.clone().startOf('month'));
  }

  private clamp(date: Moment): Moment {
    if (date.isBefore(this.min, 'minute')) return this.min.clone();
    if (date.isAfter(this.max, 'minute')) return this.max.clone();
    return date;
  }

  private parse(value: MomentInput): Moment | undefined {
    if (!value) return undefined;
    const date = readInZone(value, this.timezone);
    return date.isValid() ? date.startOf('minute') : undefined;
  }

  private now(): Moment {
    return moment.tz(this.timezone);
  }
}

function merge(date: Moment, { hours, minutes }: TimeParts): Moment {
  return date.clone().set({ hour: hours, minute: minutes, second: 0, millisecond: 0 });
}
