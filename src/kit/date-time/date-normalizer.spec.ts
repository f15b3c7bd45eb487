import { TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import { DateNormalizer, type DateValue } from './date-normalizer';

describe('DateNormalizer', () => {
  let app: KitServicesFake;
  let normalizer: DateNormalizer;

  beforeEach(() => {
    app = new KitServicesFake();
    TestBed.configureTestingModule({ providers: app.provide() });
    normalizer = TestBed.inject(DateNormalizer);
  });

  it.each<[string, DateValue, string]>([
    ['Europe/Moscow', '2024-03-05T10:00:00Z', '2024-03-05T13:00:00.000+03:00'],
    ['Europe/Moscow', 1709630000, '2024-03-05T12:13:20.000+03:00'],
    ['Europe/Moscow', '2024/03/05', '2024-03-05T00:00:00.000+03:00'],
    ['Europe/Moscow', 'until 2024-03/05', '2024-03-05T00:00:00.000+03:00'],
    ['Europe/Moscow', '2024/03/05 10:20', '2024-03-05T10:20:00.000+03:00'],
    ['Asia/Tokyo', { year: 2024, month: 2, day: 5, hour: 10, minute: 20 }, '2024-03-05T10:20:00.000+09:00'],
    ['Europe/Berlin', '2024-07-01T10:00:00Z', '2024-07-01T12:00:00.000+02:00'],
    ['Europe/Berlin', '2035-07-01T10:00:00Z', '2035-07-01T12:00:00.000+02:00'],
    ['Europe/Berlin', '2024-03-31T00:59:00Z', '2024-03-31T01:59:00.000+01:00'],
    ['Europe/Berlin', '2024-03-31T01:00:00Z', '2024-03-31T03:00:00.000+02:00'],
    ['UTC', '2024-03-05T10:00:00+03:00', '2024-03-05T07:00:00.000+00:00'],
  ])('in %s writes %o as %s', (zone, value, expected) => {
    app.timezone = zone;
    expect(normalizer.toISOString(value)).toBe(expected);
  });

  it('reads an empty value, 0 included, as now', () => {
    const age = Date.now() - Date.parse(normalizer.toISOString(0));
    expect(Math.abs(age)).toBeLessThan(5000);
  });

  it('keeps the digits of a text when asked to', () => {
    expect(normalizer.toIsoWithoutChangeTime('2024-03-05T10:00:00.500Z')).toBe(
      '2024-03-05T10:00:00.000+03:00',
    );
    expect(normalizer.toIsoWithoutChangeTime('2024/03/05 10:20')).toBe('2024-03-05T10:20:00.000+03:00');
  });

  it('splits an instant in the account zone but writes a text in its own offset', () => {
    const text = '2024-03-05T23:30:00.000-05:00';
    expect(normalizer.getDateTimeAsObject(text)).toEqual({ date: '2024/03/06', hour: '07', minute: '30' });
    expect(normalizer.format(text, 'YYYY/MM/DD')).toBe('2024/03/05');
    expect(normalizer.format('2024/03/05 10:20', 'DD.MM.YYYY, HH:mm')).toBe('05.03.2024, 10:20');
  });
});
