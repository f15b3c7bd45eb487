import { inject } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { BehaviorSubject, type Observable } from 'rxjs';

/**
 * What the open screens of a ticket show of one of its lists, by the ticket's number. A change made anywhere, also by
 * the queue of offline actions, is shown at once on all of them.
 */
export abstract class LiveTicketCollections<State extends object> {
  protected readonly session = inject(SignedInSession);

  protected abstract readonly EMPTY_COLLECTION: State;
  protected readonly collectionsSubjects$ = new Map<number, BehaviorSubject<State>>();

  get collectionChangedObservables$(): ReadonlyMap<number, Observable<State>> {
    return this.collectionsSubjects$;
  }

  /** Starts with an empty list. Screens of the same ticket that are open already follow it too. */
  initializeCollectionForIssue(issueNumber: number): void {
    if (this.collectionsSubjects$.has(issueNumber)) return this.publish(issueNumber, this.EMPTY_COLLECTION);
    this.collectionsSubjects$.set(issueNumber, new BehaviorSubject(this.EMPTY_COLLECTION));
    // The next agent must not see this agent's data.
    this.session.ended.addEventListener('abort', () => this.collectionsSubjects$.delete(issueNumber));
  }

  protected stateOf(issueNumber: number): State | undefined {
    return this.collectionsSubjects$.get(issueNumber)?.value;
  }

  /** Does nothing when no screen of the ticket is open. */
  protected publish(issueNumber: number, changes: Partial<State>): void {
    const subject = this.collectionsSubjects$.get(issueNumber);
    subject?.next({ ...subject.value, ...changes });
  }
}
