import { type BehaviorSubject, distinctUntilChanged, map, type Observable } from 'rxjs';

/**
 * Emits only the subject's latest value. A subscriber may set a new value while the subject is still emitting the old
 * one; those after it would get the new value first and end with the old one.
 */
export function latestOf<T>(subject: BehaviorSubject<T>): Observable<T> {
  return subject.pipe(
    map(() => subject.value),
    distinctUntilChanged(),
  );
}
