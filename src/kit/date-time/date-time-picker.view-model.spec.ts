import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { KitServicesFake } from '../testing/kit-services.fake';
import { moment } from '../dates/moment';
import { type DateTimePickerOptions, DateTimePickerViewModel } from './date-time-picker.view-model';

describe('DateTimePickerViewModel', () => {
  const dismissed: unknown[][] = [];
  let app: KitServicesFake;

  function open(options: Partial<DateTimePickerOptions> = {}, zone = 'Europe/Moscow') {
    app.timezone = zone;
    const vm = TestBed.inject(DateTimePickerViewModel);
    vm.init({ withTime: true, ...options });
    const day = (text: string) => vm.applyDate(moment.tz(text, zone).startOf('day'));
    return { vm, day, selected: () => vm.selected().format('YYYY-MM-DD HH:mm Z') };
  }

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date('2024-03-05T10:07:30+03:00') });
    app = new KitServicesFake();
    dismissed.length = 0;
    TestBed.configureTestingModule({
      providers: [
        ...app.provide(),
        DateTimePickerViewModel,
        { provide: ModalController, useValue: { dismiss: (...data: unknown[]) => dismissed.push(data) } },
      ],
    });
  });

  afterEach(() => vi.useRealTimers());

  it('starts now, within a hundred years back and ten ahead', () => {
    const { vm, selected } = open();
    expect(selected()).toBe('2024-03-05 10:07 +03:00');
    expect(vm.min.format('YYYY-MM-DD HH:mm')).toBe('1924-01-01 00:00');
    expect(vm.max.format('YYYY-MM-DD HH:mm')).toBe('2034-12-31 23:59');
  });

  it('starts today at midnight without a time, and at the default for a value that is no date', () => {
    expect(open({ withTime: false, value: 'soon' }).selected()).toBe('2024-03-05 00:00 +03:00');
  });

  it.each([
    ['2024-03-01T08:00:00Z', '2024-03-04 10:30 +03:00'],
    ['2024-03-05T10:00', '2024-03-05 10:00 +03:00'],
    ['2024-04-01T08:00:00Z', '2024-03-20 12:00 +03:00'],
  ])('brings the value %s within the bounds', (value, expected) => {
    expect(
      open({ value, minDate: '2024-03-04T10:30:00+03:00', maxDate: '2024-03-20T12:00' }).selected(),
    ).toBe(expected);
  });

  it('keeps the time over a change of day, and the nearest day over a change of month', () => {
    const { vm, day, selected } = open({ value: '2024-01-31T14:30' });
    vm.onMonthYearChange({ month: 1, year: 2024 });
    expect(selected()).toBe('2024-02-29 14:30 +03:00');
    day('2024-03-01');
    expect(selected()).toBe('2024-03-01 14:30 +03:00');
    expect(vm.visibleMonth().format('YYYY-MM-DD')).toBe('2024-03-01');
  });

  it('goes right over the days on which the clock changes', () => {
    const { vm, day, selected } = open({ value: '2024-03-30T02:30' }, 'Europe/Berlin');
    expect(selected()).toBe('2024-03-30 02:30 +01:00');
    day('2024-03-31'); // 02:30 does not exist there
    expect(selected()).toBe('2024-03-31 03:30 +02:00');
    vm.onTimeChange({ hours: 1, minutes: 30 });
    expect(selected()).toBe('2024-03-31 01:30 +01:00');
    day('2024-10-28');
    expect(selected()).toBe('2024-10-28 01:30 +01:00');
  });

  it('shows other months only up to the bounds, and lets a time land on a bound', () => {
    const { vm, selected } = open({ minDate: '2024-03-05T10:22', maxDate: '2024-04-15T12:00' });
    expect([vm.canPrev(), vm.canNext()]).toEqual([false, true]);
    vm.onNextMonth();
    vm.onNextMonth();
    expect(vm.visibleMonth().format('YYYY-MM')).toBe('2024-04');
    expect([vm.canPrev(), vm.canNext()]).toEqual([true, false]);
    vm.onTimeChange({ hours: 10, minutes: 0 });
    expect(selected()).toBe('2024-03-05 10:22 +03:00');
    expect(vm.isOutOfDayRange(moment.tz('2024-04-15T23:00', vm.timezone))).toBe(false);
  });

  it('marks the preset of the selected day unless it is out of range', () => {
    const { vm } = open({ maxDate: '2024-03-20T12:00' });
    vm.onPresetPick(vm.presets[1]);
    expect(vm.activePresetKey()).toBe('week');
    vm.onPresetPick(vm.presets[2]);
    expect(vm.selected().format('YYYY-MM-DD')).toBe('2024-03-20');
    expect(vm.activePresetKey()).toBeNull();
  });

  it('closes with the picked moment once the caller accepts it', () => {
    const { vm, day } = open({
      value: '2024-03-04T09:00',
      validate: (result) => (result < '2024-03-05' ? 'Too early' : null),
    });
    vm.onSelect();
    expect(vm.error()).toBe('Too early');
    day('2024-03-06');
    expect(vm.error()).toBeNull();
    vm.onSelect();
    expect(dismissed).toEqual([['2024-03-06T09:00:00.000+03:00']]);
  });

  it('closes the month wheel before it closes the picker without a value', () => {
    const { vm } = open();
    vm.toggleMonthYear();
    vm.onBack();
    expect([vm.monthYearOpen(), dismissed.length]).toEqual([false, 0]);
    vm.onBack();
    expect(dismissed).toEqual([[]]);
  });
});
