import { inject, Injectable } from '@angular/core';
import type { ActionOfType } from '@app/models/offline-actions/async-action';
import type { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { combineLatest, distinctUntilChanged, map, type Observable, of, switchMap } from 'rxjs';
import { AsyncActionsQueue } from './async-actions.queue';

/**
 * What screens see of the queue. An action that succeeded comes once more with its result before it is gone; a
 * signal may miss that moment, a subscriber never does.
 */
@Injectable({ providedIn: 'root' })
export class FollowedActions {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);

  /** The newest action of a kind that belongs to a record, as it is now; nothing while there is none. */
  newest<T extends AsyncActionType>(
    type: T,
    belongs: (action: ActionOfType<T>) => boolean,
  ): Observable<ActionOfType<T> | undefined> {
    return this.all(type, belongs).pipe(
      map(([newest]) => newest as ActionOfType<T> | undefined),
      distinctUntilChanged(),
    );
  }

  /** All of them, newest first, again at every change of one. */
  all<T extends AsyncActionType>(
    type: T,
    belongs: (action: ActionOfType<T>) => boolean,
  ): Observable<ActionOfType<T>[]> {
    return this.asyncActionsQueue.filterActionsByType(type).pipe(
      map((actions) => actions.filter(({ value }) => belongs(value))),
      switchMap((actions) => (actions.length ? combineLatest(actions) : of([]))),
    );
  }
}
