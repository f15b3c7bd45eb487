import { map, type MonoTypeOperatorFunction, switchMap, timer } from 'rxjs';

/**
 * Emits a value when no other has followed for the given time. Unlike the library's own operator it doesn't use the
 * clock, which may be set back.
 */
export function afterPause<T>(milliseconds: number): MonoTypeOperatorFunction<T> {
  return switchMap((value: T) => timer(milliseconds).pipe(map(() => value)));
}
