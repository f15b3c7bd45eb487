import { map, type MonoTypeOperatorFunction, switchMap, timer } from 'rxjs';

/**
 * Passes a value on when none has followed it for that long. The library's own debouncing goes by the clock, and
 * stands still for an hour when that is set back by one.
 */
export function afterPause<T>(milliseconds: number): MonoTypeOperatorFunction<T> {
  return switchMap((value: T) => timer(milliseconds).pipe(map(() => value)));
}
