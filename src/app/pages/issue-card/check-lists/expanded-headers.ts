import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { flattenChecklistTree } from '@app/core/shared/check-list-tree';
import type { CheckListItem } from '@app/models/check-list-item';
import { BehaviorSubject } from 'rxjs';

type ExpandedState = Readonly<Record<number, boolean>>;

const HEADERS_COLLAPSE_STATE_KEY = 'header_is_expanded_state';

/** The open headers of check lists. They are remembered until the agent signs out or the app ends. */
@Injectable({ providedIn: 'root' })
export class ExpandedHeaders {
  private readonly session = inject(SignedInSession);
  private readonly expandedState = new BehaviorSubject<ExpandedState>({});
  readonly headersIsExpandedState$ = this.expandedState.asObservable();

  constructor() {
    this.closeForNextAgent();
  }

  toggleHeaderMinimizedState(id: number): void {
    this.publish({ [id]: !this.expandedState.value[id] });
  }

  /** Opens all headers of a check list, or closes them when one is open. */
  toggleAll(items: readonly CheckListItem[]): void {
    const ids = headersIds(items);
    const isExpanded = !ids.some((id) => this.expandedState.value[id]);
    this.publish(Object.fromEntries(ids.map((id) => [id, isExpanded])));
  }

  private closeForNextAgent(): void {
    this.session.ended.addEventListener('abort', () => {
      this.expandedState.next({});
      this.closeForNextAgent();
    });
  }

  private publish(changes: ExpandedState): void {
    const state = { ...this.expandedState.value, ...changes };
    this.expandedState.next(state);
    localStorage.setItem(HEADERS_COLLAPSE_STATE_KEY, JSON.stringify(state));
  }
}

export function headersIds(items: readonly CheckListItem[]): number[] {
  return flattenChecklistTree(items)
    .filter(({ item_type }) => item_type === 'header')
    .map(({ id }) => id);
}
