import { inject } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { BehaviorSubject, type Observable } from 'rxjs';

/**
 * What the open screens of a ticket show of it, by the ticket's number. A change made anywhere, also by the
 * queue of offline actions, shows at once on all of them.
 */
export abstract class LiveTicketCollections<State extends object> {
  protected readonly session = inject(SignedInSession);

  protected abstract readonly EMPTY_COLLECTION: State;
  protected readonly collectionsSubjects$ = new Map<number, BehaviorSubject<State>>();

  get collectionChangedObservables$(): ReadonlyMap<number, Observable<State>> {
    return this.collectionsSubjects$;
  }

  /** Begins anew. A screen of the same ticket below the one that opens keeps following. */
  initializeCollectionForIssue(issueNumber: number): void {
    if (this.collectionsSubjects$.has(issueNumber)) return this.publish(issueNumber, this.EMPTY_COLLECTION);
    this.collectionsSubjects$.set(issueNumber, new BehaviorSubject(this.EMPTY_COLLECTION));
    // The next agent must not meet what this one saw.
    this.session.ended.addEventListener('abort', () => this.collectionsSubjects$.delete(issueNumber));
  }

  protected stateOf(issueNumber: number): State | undefined {
    return this.collectionsSubjects$.get(issueNumber)?.value;
  }

  /** Without an open screen there is nobody to tell. */
  protected publish(issueNumber: number, changes: Partial<State>): void {
    const subject = this.collectionsSubjects$.get(issueNumber);
    subject?.next({ ...subject.value, ...changes });
  }
}
