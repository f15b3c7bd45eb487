import { isPlausible, parseHours, presentHours } from './planned-execution';

describe('planned execution time', () => {
  it.each([
    [2.5, { hours: 2, minutes: 30 }, '2 h 30 m'],
    [0.25, { minutes: 15 }, '15 m'],
    [3, { hours: 3 }, '3 h'],
    [1.1, { hours: 1, minutes: 6 }, '1 h 6 m'],
    [0, {}, ''],
    [null, {}, ''],
  ])('%s hours', (value, fields, text) => {
    expect(parseHours(value)).toEqual(fields);
    expect(presentHours(fields)).toBe(text);
  });

  it('has limits', () => {
    expect(isPlausible({ hours: 100_000, minutes: 99 })).toBe(true);
    expect(isPlausible({ hours: 100_001 })).toBe(false);
    expect(isPlausible({ minutes: 100 })).toBe(false);
  });
});
