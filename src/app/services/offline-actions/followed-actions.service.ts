import { inject, Injectable } from '@angular/core';
import type { ActionOfType } from '@app/models/offline-actions/async-action';
import type { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { combineLatest, distinctUntilChanged, map, type Observable, of, switchMap } from 'rxjs';
import { AsyncActionsQueue } from './async-actions.queue';

/**
 * Lets screens follow queued actions. A successful action is emitted once more with its result before it goes.
 * Subscribe to see that moment: a signal may miss it.
 */
@Injectable({ providedIn: 'root' })
export class FollowedActions {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);

  /** The newest action of a kind for one record, in its latest version; undefined when there is none. */
  newest<T extends AsyncActionType>(
    type: T,
    belongs: (action: ActionOfType<T>) => boolean,
  ): Observable<ActionOfType<T> | undefined> {
    return this.all(type, belongs).pipe(
      map(([newest]) => newest as ActionOfType<T> | undefined),
      distinctUntilChanged(),
    );
  }

  /** All actions of a kind, newest first. Emits again when one of them changes. */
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
