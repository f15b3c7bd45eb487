import { SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { dateLocale$ } from '../dates/date-locale';
import { moment } from '../dates/moment';
import { KitServicesFake } from '../testing/kit-services.fake';
import { AutolinkPipe } from './autolink.pipe';
import { ChecklistProgressClassPipe } from './checklist-progress-class.pipe';
import { FormattedContentTypePipe } from './formatted-content-type.pipe';
import { HumanDatetimePipe, type HumanDatetimeFormat } from './human-datetime.pipe';
import { HumanFileSizePipe } from './human-file-size.pipe';
import { InitialsPipe } from './initials.pipe';
import { LibAbsoluteUrlPipe } from './lib-absolute-url.pipe';
import { SanitizerPipe } from './sanitizer.pipe';
import { TimeToDeadlinePipe } from './time-to-deadline.pipe';

const CALENDAR = {
  sameDay: '[Today] HH:mm',
  nextDay: '[Tomorrow] HH:mm',
  lastDay: '[Yesterday] HH:mm',
  nextWeek: 'DD.MM.YYYY HH:mm',
  lastWeek: 'DD.MM.YYYY HH:mm',
  sameElse: 'DD.MM.YYYY HH:mm',
};

const TEXTS = {
  'pipes.human-file-size.empty-file-size': '0 B',
  'pipes.human-file-size.file-size-units': 'B, KB, MB, GB, TB',
  'pipes.formatted-spent-time.hours': '{hours} h.',
  'pipes.formatted-spent-time.minutes': '{minutes} min.',
  'moment.localized-formats.full': 'MMMM D, YYYY, HH:mm',
  'moment.localized-formats.full-without-year': 'MMMM D, HH:mm',
  'moment.localized-formats.date-only': 'MMMM D, YYYY',
  'moment.localized-formats.date-only-without-year': 'MMMM D',
  'moment.calendar': CALENDAR,
};

describe('kit pipes', () => {
  let app: KitServicesFake;

  beforeEach(() => {
    app = new KitServicesFake();
    app.texts = TEXTS;
    TestBed.configureTestingModule({
      providers: [app.provide(), HumanFileSizePipe, TimeToDeadlinePipe, SanitizerPipe],
    });
  });

  it.each([
    [0, '0 B'],
    [1, '1.00 B'],
    [1023, '1023.00 B'],
    [1536, '1.50 KB'],
    [1024 ** 3, '1.00 GB'],
    [1024 ** 5, '1125899906842624'],
  ])('humanFileSize of %d', (bytes, text) => {
    expect(TestBed.inject(HumanFileSizePipe).transform(bytes)).toBe(text);
  });

  it.each([
    [null, '0 h. 0 min.'],
    [-60, '0 h. 0 min.'],
    [3599, '0 h. 59 min.'],
    [3660, '1 h. 1 min.'],
  ])('timeToDeadline of %s seconds', (seconds, text) => {
    expect(TestBed.inject(TimeToDeadlinePipe).transform(seconds)).toBe(text);
  });

  it.each([
    [0, 0, undefined, 'dark'],
    [0, 5, 2, 'dark'],
    [3, 5, 1, 'critic'],
    [5, 5, 0, 'positive'],
    [3, 5, 0, 'warning'],
  ])('checklistProgressClass of %d out of %d, %s failed', (checked, total, failed, name) => {
    expect(new ChecklistProgressClassPipe().transform({ checked, total, failed })).toBe(name);
  });

  it.each([
    ['Smith John', 'JS'],
    ['Smith  John', 'S'],
    ['Иванова', 'И'],
    [undefined, ''],
  ])('initials of %s', (name, initials) => {
    expect(new InitialsPipe().transform(name)).toBe(initials);
  });

  it.each([
    ['image/jpeg', 'JPEG'],
    ['application/vnd.ms-excel.sheet', 'VND.MS-EXCEL'],
    ['text/x/y', 'X'],
    ['unknown-content', 'UNKNOWN-CONT'],
  ])('formattedContentType of %s', (type, label) => {
    expect(new FormattedContentTypePipe().transform(type)).toBe(label);
  });

  it.each([
    ['/a.png', 'https://clients.example.test/a.png'],
    ['https://cdn.test/a.png', 'https://cdn.test/a.png'],
    [null, ''],
  ])('absoluteUrl of %s', (url, absolute) => {
    expect(TestBed.inject(LibAbsoluteUrlPipe).transform(url)).toBe(absolute);
  });

  const linked = (address: string, href = address) =>
    `<a href="${href}" target="_blank" rel="noopener">${address}</a>`;

  it.each([
    ['see https://a.ru/x/, please', `see ${linked('https://a.ru/x/')}, please`],
    ['https://a.ru or anna@a.ru', `${linked('https://a.ru')} or ${linked('anna@a.ru', 'mailto:anna@a.ru')}`],
    [
      'a.ru 10.0.0.1 +79990000000 @anna #5 file://a.ru/b',
      'a.ru 10.0.0.1 +79990000000 @anna #5 file://a.ru/b',
    ],
    ['Болт <M8>, если U<Umin & <b>', 'Болт &lt;M8&gt;, если U&lt;Umin &amp; &lt;b&gt;'],
    ['', ''],
  ])('autolink of %s', (text, html) => {
    expect(new AutolinkPipe().transform(text)).toBe(html);
  });

  it('sanitizer trusts only what it has cleaned', () => {
    const pipe = TestBed.inject(SanitizerPipe);
    const html = pipe.transform('a</div><b onclick="steal()" style="display: none;">b</b>');
    expect(TestBed.inject(DomSanitizer).sanitize(SecurityContext.HTML, html)).toBe(
      '<div class="rich-text">a<b style="display: none;">b</b></div>',
    );
    const pictures = pipe.transform('<img src="https://a.test/1.png"><img src="blob:5f">');
    expect(TestBed.inject(DomSanitizer).sanitize(SecurityContext.HTML, pictures)).toMatch(
      /<img (?!src="https)[^>]+><img src="blob:5f">/,
    );
    expect(pipe.transform('javascript:steal()', 'URL')).toBe('unsafe:javascript:steal()');
    expect(pipe.transform('blob:https://app.test/5f', 'URL')).toBe('blob:https://app.test/5f');
    expect(pipe.transform(null)).toBe('');
  });

  describe('humanDatetime', () => {
    const transform = (value: string | number, format?: HumanDatetimeFormat, zone?: string | null) =>
      TestBed.inject(HumanDatetimePipe).transform(value, format, zone);

    beforeEach(() => {
      dateLocale$.next({ language: 'en', calendar: CALENDAR });
      vi.useFakeTimers({ now: new Date('2026-01-01T09:00:00Z'), toFake: ['Date'] });
    });
    afterEach(() => vi.useRealTimers());

    it.each<[string | number, HumanDatetimeFormat, string]>([
      [0, 'full', ''],
      ['not a date', 'full', ''],
      [1767258000, 'full', 'January 1, 2026, 12:00'],
      ['2026-01-31', 'dateOnly', 'January 31, 2026'],
      ['2026-03-05T10:00:00+03:00', 'fullWithConditionedYear', 'March 5, 10:00'],
      ['2025-03-05T10:00:00+03:00', 'fullWithConditionedYear', 'March 5, 2025, 10:00'],
      ['2026-03-05T10:00:00+03:00', 'dateWithConditionedYear', 'March 5'],
      ['2025-12-31T12:00:00Z', 'fullWithConditionedYearWithTodayYesterday', 'Yesterday 15:00'],
      ['2025-12-30T12:00:00Z', 'fullWithConditionedYearWithTodayYesterday', 'December 30, 2025, 15:00'],
      ['2026-01-02T12:00:00Z', 'calendar', 'Tomorrow 15:00'],
      ['2026-01-04T12:00:00Z', 'calendar', '04.01.2026 15:00'],
    ])('of %s as %s', (value, format, text) => {
      expect(transform(value, format)).toBe(text);
    });

    it('speaks the language and the zone of the account, or the zone of the phone', () => {
      app.language = 'ru';
      app.texts = { 'moment.localized-formats.full': 'D MMMM YYYY [г]., HH:mm' };
      expect(transform('2026-03-05T10:00:00Z', 'full')).toBe('5 марта 2026 г., 13:00');
      expect(transform('2026-03-05T10:00:00Z', 'full', 'Asia/Tokyo')).toBe('5 марта 2026 г., 19:00');
      const onThisDevice = moment('2026-03-05T10:00:00Z').format('HH:mm');
      expect(transform('2026-03-05T10:00:00Z', 'full', null)).toBe(`5 марта 2026 г., ${onThisDevice}`);
      app.timezone = '';
      expect(transform('2026-03-05T10:00:00Z', 'full')).toBe(`5 марта 2026 г., ${onThisDevice}`);
    });
  });
});
