import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import type { CustomParameter } from '../custom-parameters/custom-parameter';
import { moment } from '../dates/moment';
import { KitServicesFake } from '../testing/kit-services.fake';
import { CustomParamsDatePicker } from './custom-params-date-picker';
import { DateTimePickerViewModel } from './date-time-picker.view-model';
import { LibCalendarGridComponent } from './lib-calendar-grid.component';
import { LibMonthYearWheelComponent } from './lib-month-year-wheel.component';
import { LibTimeFieldComponent } from './lib-time-field.component';
import { LibTimeWheelComponent } from './lib-time-wheel.component';
import { nearestEnabled } from './lib-wheel-column.component';

describe('Pieces of the date-time picker', () => {
  const modal = { asked: {} as Record<string, unknown>, answer: undefined as string | undefined };

  let app: KitServicesFake;

  beforeEach(() => {
    app = new KitServicesFake();
    TestBed.configureTestingModule({
      providers: [
        ...app.provide(),
        DateTimePickerViewModel,
        {
          provide: ModalController,
          useValue: {
            create: (options: { componentProps: Record<string, unknown> }) => {
              modal.asked = options.componentProps;
              return { present: () => undefined, onWillDismiss: () => ({ data: modal.answer }) };
            },
          },
        },
      ],
    });
  });

  async function show<T>(component: Type<T>, inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(component);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const all = (selector: string) => [
      ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector),
    ];
    return {
      component: fixture.componentInstance,
      all,
      texts: (selector: string) => all(selector).map(text),
    };
  }

  const text = (element: HTMLElement) => element.textContent.trim();

  it.each([
    ['2024-03', 1, '26', '7'],
    ['2024-03', 0, '25', '6'],
    ['2024-07', 1, '1', '11'],
  ])('shows %s in six weeks from weekday %i on', async (month, firstDayOfWeek, first, last) => {
    const timezone = 'Europe/Moscow';
    const visibleMonth = moment.tz(month, timezone);
    const { texts } = await show(LibCalendarGridComponent, {
      visibleMonth,
      selected: visibleMonth,
      timezone,
      firstDayOfWeek,
    });
    const days = texts('lib-icon-button');
    expect([days.length, days[0], days.at(-1)]).toEqual([42, first, last]);
  });

  it('picks the beginning of a day, and none beyond the bounds', async () => {
    // There, the first of the month begins at one o'clock.
    const timezone = (app.timezone = 'America/Asuncion');
    TestBed.inject(DateTimePickerViewModel).init({
      withTime: false,
      minDate: '2023-10-05',
      maxDate: '2023-10-20',
    });
    const visibleMonth = moment.tz('2023-10', timezone);
    const inputs = { visibleMonth, selected: visibleMonth, timezone, firstDayOfWeek: 1 };
    const { component, all } = await show(LibCalendarGridComponent, inputs);
    const picked: string[] = [];
    component.dayPick.subscribe((date) => picked.push(date.format('D HH:mm')));
    for (const day of all('lib-icon-button')) day.click();
    expect([picked.length, picked[0], picked.at(-1)]).toEqual([16, '5 00:00', '20 00:00']);
  });

  it('offers only the times that the bounds allow on their own day', async () => {
    const [selected, min, max] = ['10:45', '10:30', '12:00'].map((time) => moment(`2024-03-05T${time}`));
    const { texts } = await show(LibTimeWheelComponent, { selected, min, max });
    const disabled = texts('.disabled');
    expect(disabled.slice(0, 21)).toEqual([...hours(0, 9), ...hours(13, 23)]);
    expect(disabled.slice(21)).toEqual(hours(0, 29));
  });

  it('closes its wheels by Escape, and only them', async () => {
    const [selected, min, max] = ['10:45', '00:00', '23:59'].map((time) => moment(`2024-03-05T${time}`));
    const { all } = await show(LibTimeFieldComponent, {
      time: { hours: 10, minutes: 45 },
      selected,
      min,
      max,
    });
    const reachPicker = vi.fn();
    const picker = document.createElement('div');
    picker.append(all('button')[0].parentElement!);
    picker.addEventListener('keydown', reachPicker);
    all('button')[0].click();
    TestBed.tick();
    for (const wheelsBefore of [2, 0]) {
      expect(all('lib-wheel-column').length).toBe(wheelsBefore);
      const target = all('lib-wheel-column')[0] ?? all('button')[0];
      target.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
      TestBed.tick();
    }
    expect(reachPicker).toHaveBeenCalledTimes(1);
  });

  const hours = (from: number, to: number) =>
    Array.from({ length: to - from + 1 }, (_, index) => String(from + index).padStart(2, '0'));

  it('moves to the closest month that another year has', async () => {
    const { component, texts } = await show(LibMonthYearWheelComponent, {
      month: moment.tz('2025-03', 'Europe/Moscow'),
      min: moment.tz('2024-05-31T23:00', 'Europe/Moscow'),
      max: moment.tz('2025-04-01', 'Europe/Moscow'),
      timezone: 'Europe/Moscow',
    });
    expect(texts('.item')).toEqual(['January', 'February', 'March', 'April', '2024', '2025']);
    const turned: unknown[] = [];
    component.monthYearChanged.subscribe((change) => turned.push(change));
    component['onYearTurned'](0);
    expect(turned).toEqual([{ month: 4, year: 2024 }]);
  });

  it('comes to rest on the nearest item that is allowed, of two on the lower one', () => {
    const items = [true, false, true, false, true].map((disabled, value) => ({ label: '', value, disabled }));
    expect([0, 1, 2, 4].map((index) => nearestEnabled(items, index))).toEqual([1, 1, 1, 3]);
  });

  it('edits the dates that an account defines, each in its stored form', async () => {
    const picker = TestBed.inject(CustomParamsDatePicker);
    const parameter = {
      code: 'built',
      name: 'Built',
      field_type: 'ftdate',
      value: '2024/03/05',
    } as CustomParameter;
    modal.answer = '2024-03-07T00:00:00.000+03:00';
    expect(await picker.edit(parameter)).toEqual({ built: '2024/03/07' });
    expect(modal.asked).toMatchObject({ value: '2024-03-05T00:00:00.000+03:00', withTime: false });
    expect(await picker.edit({ ...parameter, field_type: 'ftdatetime', value: null })).toEqual({
      built: modal.answer,
    });
    modal.answer = undefined;
    expect(await picker.edit(parameter)).toBeNull();
  });
});
