import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { isSameParameter } from '@app/core/records/own-changes';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { ActionOfType, ActionStream, AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { AsyncActionCommonErrorCode } from '@app/models/offline-actions/error-codes';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { afterPause } from '@kit/services/after-pause';
import { delay } from '@kit/services/delay';
import { BehaviorSubject, map, type Observable, Subject, Subscription, timer } from 'rxjs';
import { ActionFilesService } from './action-files.service';
import { AsyncActionsExecutor } from './async-actions.executor';
import { nextAction } from './next-action';
import { AsyncActionsDbSource } from './store/async-actions.db-source';
import { StoredAction } from './stored-action';

const TICK_DELAY = 500;

/** How long a paused action waits when there is a network but nothing gets through. */
const REST_TIME = 30_000;

/** How long the server may need for an action that the agent took back while it was being sent. */
const TIME_TO_FINISH = 5000;

/**
 * The signed-in agent's queued actions, newest first, each as a stream of its versions. Every change is stored. While
 * the device is online the actions are sent one after another, and leave the queue when the server has them.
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
  /** Edits that were sent because a status was to follow. */
  private readonly triedBeforeStatus = new Set<string>();
  /** Actions that were taken out. A list that is still being read from the store may hold them. */
  private readonly detachedIds = new Set<string>();
  private ended: AbortSignal = this.session.ended;
  /** The session that began with the last sign-out: it has no agent who could do anything. */
  private signedOutSession?: AbortSignal;
  private wiring = new Subscription();

  /** Emits a new list when an action comes or goes, and also when one has succeeded, just before it goes. */
  readonly actions$ = this.actions.asObservable();
  /** Emit on it to send the next action. */
  readonly tickSubject = new Subject<void>();

  get actionsList(): readonly ActionStream[] {
    return this.actions.value;
  }

  /** Whether actions wait or have failed. Just after a start, only the store knows. */
  async isAnyProcessingActionsPresent(): Promise<boolean> {
    if (this.actionsList.length) return true;
    // When the store can't tell, the agent is asked too often rather than not at all.
    return this.asyncActionsDbSource.hasAny().catch(() => true);
  }

  /** Loads the stored actions and begins to send them. After a `logout` it must be called again. */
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

  /** Sends no further action until `initialize` is called. An action that is being sent goes on. */
  pause(): void {
    this.wiring.unsubscribe();
  }

  /**
   * Throws when nobody is signed in.
   * @param replaced a stored action outside the queue, which this one replaces.
   */
  add(action: AsyncAction, replaced?: AsyncAction): void {
    if (this.signedOutSession === this.session.ended) throw new Error('An action without an agent');
    const others = this.ownActions();
    const action$ = new BehaviorSubject(replaced ? action : after(others, action));
    this.store(action$, replaced);
    this.actions.next([action$, ...others]);
    // The action's check list or ticket may have been loaded just before, and would be missing after a restart.
    void this.whenStored(action).then(() => this.dbService.save());
  }

  /** Resolves when the latest change of the action is stored, or when storing it has failed. */
  async whenStored({ id }: Pick<AsyncAction, 'id'>): Promise<void> {
    const action$ = this.find(id);
    await (action$ && this.storedActions.get(action$)?.stored.settled());
  }

  /** Replaces an action by another one, or by its own new version. */
  replace(action: AsyncAction, replacedId = action.id): void {
    const action$ = this.find(replacedId);
    if (!action$) return;
    // The earlier version may be being sent again: the agent can do that while its form is open.
    if (action$.value.abortController !== action.abortController) action$.value.abortController.abort();
    action$.next(action);
  }

  /** Lets an action be sent again. */
  reload({ id }: AsyncAction): void {
    const action$ = this.find(id);
    if (!action$ || action$.value.state === AsyncActionState.IN_PROGRESS) return;
    action$.next(action$.value.with({ state: AsyncActionState.QUEUED }));
  }

  /** Takes an action out of the queue, stops sending it and returns it. It stays stored, with its files. */
  detach({ id }: Pick<AsyncAction, 'id'>): AsyncAction | undefined {
    const action$ = this.find(id);
    if (!action$) return undefined;
    this.detachedIds.add(id);
    this.release(action$);
    this.actions.next(this.actionsList.filter((other) => other !== action$));
    return action$.value;
  }

  /** Does nothing for an action that is no longer in the queue, since another one may have taken over its files. */
  async remove({ id }: AsyncAction): Promise<void> {
    const action = this.detach({ id });
    if (!action) return;
    const isGivenUp = action.state !== AsyncActionState.SUCCESS;
    if (isGivenUp && action.mayHaveArrived && this.networkService.hasConnection()) {
      this.report(this.lookFor(action));
    }
    await this.asyncActionsDbSource.destroy(action);
    this.actionFilesService.deleteActionFiles(action);
  }

  /**
   * Stops sending and empties the queue. The stored actions are deleted, unless the server forced the sign-out: then
   * they stay, and the agent decides about them after the next sign-in.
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

  /** Deletes files without an action: the app may have ended after copying them. */
  private async freeFiles(stored: readonly AsyncAction[]): Promise<void> {
    // An action that can't be read now may need its files later.
    if (this.asyncActionsDbSource.hasUnreadable) return;
    await this.actionFilesService.freeFilesWithout(() => [
      ...stored,
      ...this.actionsList.map(({ value }) => value),
    ]);
  }

  /** The server may still be at work on an action that was being sent, so it is asked again later. */
  private async lookFor(action: AsyncAction): Promise<void> {
    const { ended } = this.session;
    await this.asyncActionsExecutor.lookFor(action);
    if (action.state !== AsyncActionState.IN_PROGRESS) return;
    await delay(TIME_TO_FINISH);
    if (!ended.aborted) await this.asyncActionsExecutor.lookFor(action);
  }

  private find(id: string): ActionStream | undefined {
    return this.actionsList.find(({ value }) => value.id === id);
  }

  /** Drops what a screen has added after its agent signed out. */
  private ownActions(): readonly ActionStream[] {
    if (this.ended.aborted) {
      this.ended = this.session.ended;
      this.detachedIds.clear();
      this.actionsList.forEach((action$) => this.release(action$));
      this.actions.next([]);
    }
    return this.actionsList;
  }

  /** Adds the stored actions behind those that were made while they were being read. */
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

  /** The app has ended while an action was being sent. Only one is sent at a time; any others wait again. */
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

  /** Shows the successful action once more before it goes, so that screens see its result. */
  private finish(action: AsyncAction): void {
    if (isParameterEdit(action)) this.noteEdit(action);
    // They have been sent along with it.
    for (const edit$ of this.editsIn(action)) {
      edit$.next(edit$.value.with({ state: AsyncActionState.SUCCESS }));
    }
    this.actions.next([...this.actionsList]);
    this.report(Promise.resolve().then(() => this.remove(action)));
  }

  /** A failed status change may be sent again with all parameters of its form, so it takes over this edit. */
  private noteEdit(edit: IssueParameterEditAsyncAction): void {
    for (const action$ of this.actionsList) {
      const { value } = action$;
      const isWaiting = isStatusChange(value) && value.state !== AsyncActionState.SUCCESS;
      const current = isWaiting ? value.withEdit(edit) : value;
      if (current !== value) action$.next(current);
    }
  }

  private release(action$: ActionStream): void {
    this.storedActions.get(action$)?.changes.unsubscribe();
    this.storedActions.delete(action$);
    action$.value.abortController.abort();
  }

  /**
   * Offline, a paused action is sent as soon as the network returns. Online there is no such event, so the action waits
   * a while and the others are sent first.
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
    const action$ = next && (this.editBefore(next) ?? this.find(next.id));
    if (action$) this.run(action$);
  }

  /**
   * The server may demand for a status what the agent has edited before. An edit that failed is tried once more: the server
   * may have it although its answer got lost, and somebody may have corrected it since. A status that the server may have
   * has brought the edit's value too, and goes first.
   */
  private editBefore(action: AsyncAction): ActionStream | undefined {
    if (action.mayHaveArrived) return undefined;
    const edit$ = this.editsIn(action).findLast(({ value }) => !this.triedBeforeStatus.has(value.id));
    if (edit$) this.triedBeforeStatus.add(edit$.value.id);
    return edit$;
  }

  private run(action$: ActionStream): void {
    const { value } = action$;
    const current = this.withOtherChanges(value);
    if (current !== value) action$.next(current);
    const noted = () => this.whenStored(action$.value);
    this.report(this.asyncActionsExecutor.executeAction(action$, noted));
  }

  /**
   * A parameter can be changed on the card and in the form of a status. What is sent again must not undo the later of both,
   * which the server may have.
   */
  private withOtherChanges(action: AsyncAction): AsyncAction {
    const others = this.actionsList.map(({ value }) => value);
    if (isParameterEdit(action)) {
      const mayBeReplaced = others.filter(isStatusChange).some((change) => mayReplace(change, action));
      return mayBeReplaced === !!action.mayBeReplaced ? action : action.with({ mayBeReplaced });
    }
    if (!isStatusChange(action)) return action;
    const unsentEdits = others.filter(isParameterEdit).filter((edit) => action.hasParameterOf(edit));
    // The agent may have given up those of an earlier try.
    return unsentEdits.length || action.unsentEdits?.length ? action.with({ unsentEdits }) : action;
  }

  /** The edits that the form of a status change has shown and that the server may lack. */
  private editsIn(action: AsyncAction): ActionStream<IssueParameterEditAsyncAction>[] {
    if (!isStatusChange(action)) return [];
    const isContained = ({ value }: ActionStream) =>
      isParameterEdit(value) && value.state !== AsyncActionState.SUCCESS && action.contains(value);
    return this.actionsList.filter(isContained) as unknown as ActionStream<IssueParameterEditAsyncAction>[];
  }

  private report(work: Promise<void>): void {
    work.catch((error: unknown) => this.errorTracker.sendError(error));
  }
}

const isParameterEdit = (action: AsyncAction): action is IssueParameterEditAsyncAction =>
  action.type === AsyncActionType.ISSUE_PARAMETER_EDIT;

const isStatusChange = (action: AsyncAction): action is IssueStatusChangeAsyncAction =>
  action.type === AsyncActionType.ISSUE_STATUS_CHANGE;

/** Whether the server may have another value, which the agent has chosen in the form after this edit. */
function mayReplace(change: IssueStatusChangeAsyncAction, edit: IssueParameterEditAsyncAction): boolean {
  if (!change.mayHaveArrived || !change.contains(edit)) return false;
  return !isSameParameter(edit.fieldType, change.customParameters[edit.code], edit.value);
}

/** Keeps the order after a restart, when actions are sorted by time. The phone's clock may have been set back. */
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
