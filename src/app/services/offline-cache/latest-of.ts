import { type BehaviorSubject, distinctUntilChanged, map, type Observable } from 'rxjs';

/**
 * The subject's values for subscribers of whom some change it from inside a publication. Without this the ones
 * behind them would hear of the newer value first and be left with the older one.
 */
export function latestOf<T>(subject: BehaviorSubject<T>): Observable<T> {
  return subject.pipe(
    map(() => subject.value),
    distinctUntilChanged(),
  );
}
