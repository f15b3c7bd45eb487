import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { SettingsModel } from '@app/core/settings/settings.model';
import { moment } from '@kit/dates/moment';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ScheduleInfoMessageComponent } from './schedule-info-message.component';

/** The phone's own noon, wherever the tests run. */
const NOW = '2024-05-14T12:00:00';

describe('schedule-info-message', () => {
  let reports: unknown[];

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date(NOW), toFake: ['Date'] });
    reports = [];
    const settings: Record<string, string> = { timezone: moment.tz.guess(), locale: 'en' };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: SettingsModel, useValue: { getSetting: (name: string) => settings[name] } },
        {
          provide: ErrorTrackerService,
          useValue: { sendError: (...report: unknown[]) => reports.push(report) },
        },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', {
      'pages.maintenance-entity-card.open-until': 'Working until {{time}}{{timezone}}',
      'pages.maintenance-entity-card.closed-until': 'Closed until {{time}}{{timezone}}',
    });
    translate.use('en');
  });

  afterEach(() => vi.useRealTimers());

  function lineOf(schedule: unknown, timezone?: string): string {
    const fixture = TestBed.createComponent(ScheduleInfoMessageComponent);
    fixture.componentRef.setInput('timezone', timezone);
    fixture.componentRef.setInput('schedule', schedule);
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).textContent;
  }

  it.each<[time: string | undefined, isClosing: boolean, line: string]>([
    ['2024-05-14T14:00:00', true, 'Working until 14:00'],
    ['2024-05-14T14:01:00', true, ''],
    ['2024-05-17T09:00:00', false, 'Closed until 17 May 09:00'],
    ['2024-05-14T11:59:00', false, ''],
    [undefined, false, ''],
  ])('at noon, with %s (closing: %s), says "%s"', (time, is_closing_time, line) => {
    expect(lineOf({ data: { info_message: { time, is_closing_time } } })).toBe(line);
    expect(reports).toEqual([]);
  });

  it('names the offset of a zone that is not the phone’s', () => {
    const time = new Date('2024-05-14T13:00:00').toISOString();
    const line = lineOf({ data: { info_message: { time, is_closing_time: true } } }, 'Pacific/Marquesas');
    expect(line).toMatch(/^Working until .+ \(UTC-09:30\)$/);
  });

  it('reports a schedule that it can not read, and shows nothing', () => {
    expect(lineOf({})).toBe('');
    expect(reports).toMatchObject([[expect.any(TypeError), { schedule: {} }]]);
  });
});
