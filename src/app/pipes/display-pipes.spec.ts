import { TestBed } from '@angular/core/testing';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LanguageService } from '@app/core/ui/language.service';
import { TranslateService } from '@ngx-translate/core';
import { AssigneeNamePipe } from './assignee-name.pipe';
import { FaFileIconPipe } from './fa-file-icon.pipe';
import { FormattedDatePipe } from './formatted-date.pipe';
import { FormattedFilterDatePipe } from './formatted-filter-date.pipe';
import { FormattedSpentTimePipe } from './formatted-spent-time.pipe';
import { LocaleNumberFormatPipe } from './locale-number-format.pipe';

describe('display pipes', () => {
  let timezone: string | undefined;
  const instant = (key: string, { hours, minutes }: { hours?: number; minutes?: number } = {}) =>
    hours ? `${hours} h.` : minutes ? `${minutes} min.` : `[${key}]`;

  beforeEach(() => {
    timezone = 'Asia/Tokyo';
    TestBed.configureTestingModule({
      providers: [
        FormattedDatePipe,
        FormattedFilterDatePipe,
        FormattedSpentTimePipe,
        AssigneeNamePipe,
        { provide: TranslateService, useValue: { instant } },
        { provide: SettingsModel, useValue: { getSetting: () => timezone } },
        { provide: LanguageService, useValue: { getAppLanguage: () => 'en' } },
      ],
    });
  });

  it('write dates in the account zone, or in the phone’s when the account’s is unknown', () => {
    const pipe = TestBed.inject(FormattedDatePipe);
    expect(pipe.transform('2024-05-01T22:05:00+03:00')).toMatch(/^May 2, 2024\D+04:05$/);
    expect(pipe.transform(Date.UTC(2024, 4, 1) / 1000, false)).toBe('May 1, 2024');
    expect(pipe.transform(0)).toBe('[defaults.not-mentioned-brackets]');

    timezone = 'Moon/Crater';
    expect(pipe.transform(new Date(2024, 4, 1, 0, 7))).toMatch(/^May 1, 2024\D+00:07$/);
  });

  it('write the dates of filters on the phone’s own clock', () => {
    const pipe = TestBed.inject(FormattedFilterDatePipe);
    expect(pipe.transform(new Date(2024, 2, 3, 14, 5).toISOString())).toBe('3 March 2024 г., 14:05');
    expect(pipe.transform(new Date(2024, 2, 3), 'D MMMM')).toBe('3 March');
    expect(pipe.transform('')).toBe('');
  });

  it.each([
    [1.5, '1 h. 30 min.'],
    [0.25, '15 min.'],
    [0.7 + 0.2 + 0.1, '1 h.'],
    [2, '2 h.'],
    [0, ''],
  ])('write %d hours as "%s"', (hours, text) => {
    expect(TestBed.inject(FormattedSpentTimePipe).transform(hours)).toBe(text);
  });

  it.each<[args: [number | null, number?, number?], text: string]>([
    [[1500, 2, 2], '1,500'],
    [[1500.5, 2, 2], '1,500.50'],
    [[0.123456], '0.12346'],
    [[0.00001], '0.00001'],
    [[-99.9, 2, 2], '-99.90'],
    [[null], '0'],
  ])('write the number and its decimals %j as "%s"', (args, text) => {
    expect(new LocaleNumberFormatPipe().transform(...args)).toBe(text);
  });

  it('name who answers for a ticket', () => {
    const pipe = TestBed.inject(AssigneeNamePipe);
    const nobody = { id: -1, name: 'Nobody' };
    expect(pipe.transform({ id: 1, fullName: 'Ann' }, { id: 2, name: 'Night' })).toBe('Night \\ Ann');
    expect(pipe.transform(nobody, { id: 2, name: 'Night' })).toBe('Night');
    expect(pipe.transform(nobody, null)).toBe('[modals.employees.without-assignee]');
    expect(pipe.transform()).toBe('[modals.employees.without-assignee]');
  });

  it('name the icon of a file', () => {
    expect(new FaFileIconPipe().transform('application/pdf', 'big')).toBe('far fa-file-pdf big');
    expect(new FaFileIconPipe().transform('application/x-unknown')).toBe('far fa-file');
  });
});
