import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { ActionOfType, ActionStream, AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { AsyncActionCommonErrorCode } from '@app/models/offline-actions/error-codes';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { afterPause } from '@kit/services/after-pause';
import { BehaviorSubject, map, type Observable, Subject, Subscription, timer } from 'rxjs';
import { ActionFilesService } from './action-files.service';
import { AsyncActionsExecutor } from './async-actions.executor';
import { nextAction } from './next-action';
import { AsyncActionsDbSource } from './store/async-actions.db-source';
import { StoredAction } from './stored-action';

const TICK_DELAY = 500;

/** How long a paused action waits when the device is online and the network lets nothing through all the same. */
const REST_TIME = 30_000;

/**
 * The signed-in agent's offline actions, newest first, each in a stream of its own. Every change of an action is
 * stored; one after another is sent while the device is online, and leaves when the server has it.
 */
@Injectable({ providedIn: 'root' })
export class AsyncActionsQueue {
  private readonly asyncActionsDbSource = inject(AsyncActionsDbSource);
  private readonly asyncActionsExecutor = inject(AsyncActionsExecutor);
  private readonly actionFilesService = inject(ActionFilesService);
  private readonly networkService = inject(NetworkService);
  private readonly session = inject(SignedInSession);
  private readonly dbService = inject(DbService);
  private readonly errorTracker = inject(ErrorTrackerService);

  private readonly actions = new BehaviorSubject<readonly ActionStream[]>([]);
  private readonly storedActions = new Map<ActionStream, { stored: StoredAction; changes: Subscription }>();
  private readonly resting = new Set<string>();
  /** What the agent took out. It may have been read from the store just before. */
  private readonly detachedIds = new Set<string>();
  private ended: AbortSignal = this.session.ended;
  /** The session that began with the last sign-out: it has no agent who could do anything. */
  private signedOutSession?: AbortSignal;
  private wiring = new Subscription();

  /** A new list whenever an action comes or goes, and once more when one has succeeded, before it goes. */
  readonly actions$ = this.actions.asObservable();
  /** Asks for a look at what is to be sent next. */
  readonly tickSubject = new Subject<void>();

  get actionsList(): readonly ActionStream[] {
    return this.actions.value;
  }

  get isAnyProcessingActionsPresent(): boolean {
    return this.actionsList.length > 0;
  }

  /** Loads what the agent left and begins to send. After a `logout` nothing is sent until it is called again. */
  async initialize(): Promise<void> {
    this.wiring.unsubscribe();
    const wiring = (this.wiring = new Subscription());
    const stored = await this.asyncActionsDbSource.getAll();
    if (wiring.closed) return;

    this.takeIn(stored);
    this.report(this.freeFiles(stored));
    wiring.add(this.tickSubject.pipe(afterPause(TICK_DELAY)).subscribe(() => this.queueTick()));
    wiring.add(this.actions$.subscribe(() => this.tickSubject.next()));
    wiring.add(this.networkService.isConnected$.subscribe(() => this.wakeUp()));
  }

  /** Begins no further run until `initialize` is called again. The actions stay, and what runs goes on. */
  pause(): void {
    this.wiring.unsubscribe();
  }

  /**
   * Fails when nobody is signed in.
   * @param replaced an action outside the queue, still stored, whose place this one takes.
   */
  add(action: AsyncAction, replaced?: AsyncAction): void {
    if (this.signedOutSession === this.session.ended) throw new Error('An action without an agent');
    const others = this.ownActions();
    const action$ = new BehaviorSubject(replaced ? action : after(others, action));
    this.store(action$, replaced);
    this.actions.next([action$, ...others]);
    // The check list or ticket that it belongs to may have come just before, and would be missing after a restart.
    void this.whenStored(action).then(() => this.dbService.save());
  }

  /** Resolves when the phone has the action's latest change, or can't take it. */
  async whenStored({ id }: Pick<AsyncAction, 'id'>): Promise<void> {
    const action$ = this.find(id);
    await (action$ && this.storedActions.get(action$)?.stored.settled());
  }

  /** Puts an action into the place of another one, or of its own earlier version. */
  replace(action: AsyncAction, replacedId = action.id): void {
    const action$ = this.find(replacedId);
    if (!action$) return;
    // The agent may have sent the old version again while its form was open.
    if (action$.value.abortController !== action.abortController) action$.value.abortController.abort();
    action$.next(action);
  }

  /** Lets an action be sent again. */
  reload({ id }: AsyncAction): void {
    const action$ = this.find(id);
    if (!action$ || action$.value.state === AsyncActionState.IN_PROGRESS) return;
    action$.next(action$.value.with({ state: AsyncActionState.QUEUED }));
  }

  /** Takes an action out, ends its run and answers it as it was last. It stays stored, with its files. */
  detach({ id }: Pick<AsyncAction, 'id'>): AsyncAction | undefined {
    const action$ = this.find(id);
    if (!action$) return undefined;
    this.detachedIds.add(id);
    this.release(action$);
    this.actions.next(this.actionsList.filter((other) => other !== action$));
    return action$.value;
  }

  /** Without effect on an action that is no longer here: another one may have taken over its files. */
  async remove({ id }: AsyncAction): Promise<void> {
    const action = this.detach({ id });
    if (!action) return;
    const isGivenUp = action.state !== AsyncActionState.SUCCESS;
    if (isGivenUp && action.mayHaveArrived && this.networkService.hasConnection()) {
      this.report(this.asyncActionsExecutor.lookFor(action));
    }
    await this.asyncActionsDbSource.destroy(action);
    this.actionFilesService.deleteActionFiles(action);
  }

  /**
   * Stops everything and empties the queue. What the agent did is dropped, unless the server forced the sign-out:
   * then it stays stored with its files, and the agent decides about it after the next sign-in.
   */
  async logout(force = false): Promise<void> {
    this.signedOutSession = this.session.ended;
    this.wiring.unsubscribe();
    const left = this.actionsList;
    left.forEach((action$) => this.release(action$));
    if (force) left.forEach(markLoggedOut);
    this.actions.next([]);

    if (force) return this.asyncActionsDbSource.failAll(AsyncActionCommonErrorCode.USER_FORCE_LOGGED_OUT);
    await this.asyncActionsDbSource.clear();
    left.forEach(({ value }) => this.actionFilesService.deleteActionFiles(value));
  }

  filterActionsByType<T extends AsyncActionType>(type: T): Observable<ActionStream<ActionOfType<T>>[]> {
    const ofType = (actions: readonly ActionStream[]) =>
      actions.filter(({ value }) => value.type === type) as unknown as ActionStream<ActionOfType<T>>[];
    return this.actions$.pipe(map(ofType));
  }

  filesUris(): string[] {
    return this.actionsList.flatMap(({ value }) => this.actionFilesService.actionFilesUris(value));
  }

  /** The app may have ended between copying files and storing their action. */
  private async freeFiles(stored: readonly AsyncAction[]): Promise<void> {
    // What can't be read may need its files one day.
    if (this.asyncActionsDbSource.hasUnreadable) return;
    await this.actionFilesService.freeFilesWithout(() => [
      ...stored,
      ...this.actionsList.map(({ value }) => value),
    ]);
  }

  private find(id: string): ActionStream | undefined {
    return this.actionsList.find(({ value }) => value.id === id);
  }

  /** Whatever a screen still added after its agent's sign-out is not the next agent's. */
  private ownActions(): readonly ActionStream[] {
    if (this.ended.aborted) {
      this.ended = this.session.ended;
      this.detachedIds.clear();
      this.actionsList.forEach((action$) => this.release(action$));
      this.actions.next([]);
    }
    return this.actionsList;
  }

  /** Puts the stored actions behind those that were added while they were read. */
  private takeIn(stored: readonly AsyncAction[]): void {
    const added = this.ownActions();
    const known = new Set([...this.detachedIds, ...added.map(({ value }) => value.id)]);
    const loaded = stored
      .filter(({ id }) => !known.has(id))
      .map((action): ActionStream => new BehaviorSubject(action));
    loaded.forEach((action$) => this.store(action$, action$.value));
    this.actions.next([...added, ...loaded]);
    this.resume(loaded.filter(({ value }) => value.state === AsyncActionState.IN_PROGRESS));
  }

  /** The app ended in the middle of a run. Only one action runs at a time, so any others wait for their turn. */
  private resume([interrupted, ...others]: readonly ActionStream[]): void {
    for (const action$ of others) action$.next(action$.value.again());
    if (interrupted) this.run(interrupted);
  }

  /** From here on every change in the stream is stored. */
  private store(action$: ActionStream, replaced?: AsyncAction): void {
    const stored = new StoredAction(this.asyncActionsDbSource, this.actionFilesService, replaced);
    const changes = action$.subscribe((action) => {
      this.report(this.actionFilesService.holdActionFiles(action));
      if (action !== replaced) this.handleChange(action, stored);
    });
    this.storedActions.set(action$, { stored, changes });
  }

  private handleChange(action: AsyncAction, stored: StoredAction): void {
    if (action.state === AsyncActionState.SUCCESS) return this.finish(action);
    const hasEnded = stored.latest?.state === AsyncActionState.IN_PROGRESS;
    if (hasEnded && action.state === AsyncActionState.PAUSED) this.rest(action);
    if (action.state !== AsyncActionState.IN_PROGRESS) this.tickSubject.next();
    this.report(stored.write(action));
  }

  /** Whoever follows the action sees the result before the action goes. */
  private finish(action: AsyncAction): void {
    if (action.type === AsyncActionType.ISSUE_PARAMETER_EDIT) this.noteEdit(action);
    this.actions.next([...this.actionsList]);
    this.report(Promise.resolve().then(() => this.remove(action)));
  }

  /** A status change that failed before the edit is perhaps sent again, with all parameters of its form. */
  private noteEdit(edit: IssueParameterEditAsyncAction): void {
    for (const action$ of this.actionsList) {
      const { value } = action$;
      const current = value.type === AsyncActionType.ISSUE_STATUS_CHANGE ? value.withLaterEdit(edit) : value;
      if (current !== value) action$.next(current);
    }
  }

  private release(action$: ActionStream): void {
    this.storedActions.get(action$)?.changes.unsubscribe();
    this.storedActions.delete(action$);
    action$.value.abortController.abort();
  }

  /**
   * Offline, a paused action is the first to go when the network returns. Online, no such event will come, and
   * nothing else must wait for a file that never gets through.
   */
  private rest({ id }: AsyncAction): void {
    if (!this.networkService.hasConnection()) return;
    this.resting.add(id);
    this.wiring.add(timer(REST_TIME).subscribe(() => this.wakeUp()));
  }

  private wakeUp(): void {
    this.resting.clear();
    this.tickSubject.next();
  }

  private queueTick(): void {
    if (!this.networkService.hasConnection()) return;
    const next = nextAction(
      this.actionsList.map(({ value }) => value),
      this.resting,
    );
    const action$ = next && this.find(next.id);
    if (action$) this.run(action$);
  }

  private run(action$: ActionStream): void {
    const noted = () => this.whenStored(action$.value);
    this.report(this.asyncActionsExecutor.executeAction(action$, noted));
  }

  private report(work: Promise<void>): void {
    work.catch((error: unknown) => this.errorTracker.sendError(error));
  }
}

/** The phone's clock may have been set back, and after a restart the actions go by their times. */
function after(others: readonly ActionStream[], action: AsyncAction): AsyncAction {
  const newest = Math.max(...others.map(({ value }) => value.createdAt.getTime()));
  return action.createdAt.getTime() < newest ? action.with({ createdAt: new Date(newest + 1) }) : action;
}

function markLoggedOut(action$: ActionStream): void {
  const { value } = action$;
  if (value.state === AsyncActionState.SUCCESS) return;
  const errorCode = AsyncActionCommonErrorCode.USER_FORCE_LOGGED_OUT;
  action$.next(value.with({ state: AsyncActionState.ERROR, errorCode }));
}
