import { TestBed } from '@angular/core/testing';
import { AsyncActionsDbSource } from './store/async-actions.db-source';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { issueFake } from '@app/models/issue.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { ActionStream, AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import {
  comment,
  parameterEdit,
  statusChange,
  timeEntry,
} from '@app/models/offline-actions/async-actions.fake';
import { AsyncActionsExecutor } from './async-actions.executor';
import { AsyncActionsQueue } from './async-actions.queue';
import { FollowedActions } from './followed-actions.service';

const { QUEUED, IN_PROGRESS, PAUSED, SUCCESS, ERROR } = AsyncActionState;

describe('AsyncActionsQueue', () => {
  const ticket = { number: 7, status: 'opened', points: [] };
  let phone: ServerAndCopiesFake;
  let queue: AsyncActionsQueue;
  let running: ActionStream[];
  let lookedFor: AsyncAction[];

  /** Sends nothing itself: the test says how each run ends. */
  const executeAction = (action$: ActionStream) => {
    action$.next(action$.value.with({ state: IN_PROGRESS }));
    running.push(action$);
    return Promise.resolve();
  };
  const lookFor = (action: AsyncAction) => Promise.resolve(void lookedFor.push(action));
  const end = async (state: AsyncActionState, changes: Pick<AsyncAction, 'executeResult'> = {}) => {
    const action$ = running.shift()!;
    action$.next(action$.value.with({ ...changes, state }));
    await pass();
  };
  const pass = (time = 500) => vi.advanceTimersByTimeAsync(time);
  const shown = () => queue.actionsList.map(({ value }) => `${value.type} ${value.state}`);

  /** The app after it was killed, on what is stored. */
  const restart = async () => {
    [running, lookedFor] = [[], []];
    await phone.start();
    queue = TestBed.inject(AsyncActionsQueue);
  };

  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    phone = new ServerAndCopiesFake();
    phone.providers.push(KIT_BINDINGS, {
      provide: AsyncActionsExecutor,
      useValue: { executeAction, lookFor },
    });
    await restart();
    await queue.initialize();
  });
  afterEach(() => vi.useRealTimers());

  const add = (...actions: AsyncAction[]) => {
    for (const action of actions) {
      vi.advanceTimersByTime(1);
      queue.add(action.with({ createdAt: new Date() }));
    }
  };

  it('shows a screen the newest action of its record, and the result before the action goes', async () => {
    const seen: unknown[] = [];
    const following = TestBed.inject(FollowedActions)
      .newest(AsyncActionType.ISSUE_STATUS_CHANGE, ({ issueSequentialId }) => issueSequentialId === 7)
      .subscribe((action) => seen.push(action && [action.comment, action.state, action.executeResult]));
    add(statusChange(ticket, 'first', []), statusChange({ ...ticket, number: 8 }, 'elsewhere', []));
    add(statusChange(ticket, 'second', []), comment(ticket, 'of another kind', []));
    await pass();
    await end(SUCCESS);
    await end(SUCCESS);
    queue.replace(statusChange(ticket, 'second, edited', []), running.shift()!.value.id);
    await pass();
    const executeResult = { updatedIssue: issueFake(7) };
    await end(SUCCESS, { executeResult });
    following.unsubscribe();

    expect(seen).toEqual([
      undefined,
      ['first', QUEUED, undefined],
      ['second', QUEUED, undefined],
      ['second', IN_PROGRESS, undefined],
      ['second, edited', QUEUED, undefined],
      ['second, edited', IN_PROGRESS, undefined],
      ['second, edited', SUCCESS, executeResult],
      undefined,
    ]);
  });

  it('goes on after a restart, with one action at a time', async () => {
    add(comment(ticket, 'a', []), timeEntry(ticket, 'b'), comment(ticket, 'c', []));
    await pass();
    await TestBed.inject(AsyncActionsDbSource).save(queue.actionsList[1].value.with({ state: IN_PROGRESS }));
    await restart();
    phone.network.switch(false);
    add(comment(ticket, 'added before the others were read', []));
    await queue.initialize();
    expect(shown()).toEqual([
      'comment_create queued',
      'comment_create queued',
      'time_entry_create in_progress',
      'comment_create queued',
    ]);

    phone.network.switch(true);
    await end(ERROR);
    await end(SUCCESS);
    expect(running.map(({ value }) => (value as { content?: string }).content)).toEqual(['c']);
  });

  it('lets nothing wait for a file that the network swallows, unless it must follow it', async () => {
    const other = { ...ticket, number: 8 };
    add(comment(ticket, 'with a large film', []), comment(ticket, 'after it', []), timeEntry(other, ''));
    await pass();
    await end(PAUSED);
    expect(shown()).toEqual([
      'time_entry_create in_progress',
      'comment_create queued',
      'comment_create paused',
    ]);
    await end(SUCCESS);
    expect(running).toEqual([]);
    await pass(30_000);
    expect(shown()).toEqual(['comment_create queued', 'comment_create in_progress']);

    phone.network.switch(false);
    await end(PAUSED);
    await pass(60_000);
    expect(running).toEqual([]);
    phone.network.switch(true);
    await pass();
    expect(shown()).toEqual(['comment_create queued', 'comment_create in_progress']);
  });

  it('keeps the order of what the agent did, though the phone’s clock was set back', async () => {
    phone.network.switch(false);
    add(comment(ticket, 'first', []));
    vi.setSystemTime(Date.now() - 3_600_000);
    add(comment(ticket, 'second', []), comment(ticket, 'third', []));
    await pass();
    await restart();
    await queue.initialize();
    const texts = queue.actionsList.map(({ value }) => (value as { content?: string }).content);
    expect(texts).toEqual(['third', 'second', 'first']);
  });

  it('lets a status change that failed not undo an edit that came after it', async () => {
    const withOldValue = { customParameters: { way_in: 'By the gate', key: 'None' } };
    add(parameterEdit(ticket, 'In between'), statusChange(ticket, '', []).with(withOldValue));
    await pass();
    await end(SUCCESS);
    await pass();
    const failed = running[0].value;
    expect(failed).toMatchObject(withOldValue);
    await end(ERROR);
    add(parameterEdit({ ...ticket, number: 8 }, 'Elsewhere'), parameterEdit(ticket, 'Through the yard'));
    await pass();
    await end(SUCCESS);
    await pass();
    await end(SUCCESS);
    await restart();
    await queue.initialize();
    expect(queue.actionsList.map(({ value }) => value)).toMatchObject([
      { state: ERROR, customParameters: { way_in: 'Through the yard', key: 'None' } },
    ]);
  });

  it('tries an edit that failed once more before the status whose form has shown it, then sends it along', async () => {
    const shownValues = { way_in: 'Left door' };
    const change = { customParameters: shownValues, openedParameters: shownValues };
    add(parameterEdit(ticket, 'Left door'), statusChange(ticket, '', []).with(change));
    for (const _ of ['first', 'again']) {
      await pass();
      await end(ERROR);
    }
    await pass();
    expect(running[0].value).toMatchObject({ ...change, unsentEdits: [{ value: 'Left door' }] });
    await end(SUCCESS);
    expect(shown()).toEqual([]);
  });

  it('lets an action that is sent again know of a later value, which the server may have', async () => {
    const lost = { state: ERROR, finishedAt: new Date() };
    const change = {
      customParameters: { way_in: 'Left door, ring' },
      openedParameters: { way_in: 'Left door' },
    };
    add(
      parameterEdit(ticket, 'Left door').with(lost),
      statusChange(ticket, '', []).with({ ...change, ...lost }),
    );
    queue.reload(queue.actionsList[1].value);
    await pass();
    expect(running[0].value).toMatchObject({ mayBeReplaced: true });
    await end(SUCCESS);

    add(parameterEdit(ticket, 'Yard').with(lost));
    queue.reload(queue.actionsList[1].value);
    await pass();
    expect(running[0].value).toMatchObject({ ...change, unsentEdits: [{ value: 'Yard' }] });
    await end(SUCCESS);

    // The form has left the edit as it was, though it writes an emptied field in its own way.
    const elsewhere = { ...ticket, number: 8 };
    for (const [edited, inForm] of [
      ['Gate', 'Gate'],
      [null, ''],
    ]) {
      const untouched = { customParameters: { way_in: inForm }, openedParameters: { way_in: edited } };
      add(
        parameterEdit(elsewhere, '').with({ value: edited, ...lost }),
        statusChange(elsewhere, '', []).with({ ...untouched, ...lost }),
      );
      queue.reload(queue.actionsList[1].value);
      await pass();
      expect(running[0].value).toMatchObject({ value: edited });
      expect(running[0].value).not.toMatchObject({ mayBeReplaced: true });
      await end(SUCCESS);
    }
  });

  it('asks what the server has of actions that were given up after they may have arrived', async () => {
    add(timeEntry(ticket, ''), comment(ticket, 'done', []), comment(ticket, 'never sent', []));
    await pass();
    const [neverSent, , underWay] = queue.actionsList.map(({ value }) => value);
    await queue.remove(neverSent);
    await queue.remove(underWay);
    running.shift();
    await pass();
    await end(SUCCESS);
    expect([shown(), lookedFor]).toMatchObject([[], [{ id: underWay.id }]]);
    // The server may have been at work on it.
    await pass(5000);
    expect(lookedFor).toMatchObject([{ id: underWay.id }, { id: underWay.id }]);
  });

  it('goes on first with a paused action that comes back from its form', async () => {
    add(timeEntry(ticket, ''), comment(ticket, '', []).with({ state: PAUSED }));
    await pass();
    expect(shown()).toEqual(['comment_create in_progress', 'time_entry_create queued']);
  });

  it('drops what is left at a sign-out, and keeps it when the server forced that', async () => {
    add(comment(ticket, 'a', []), timeEntry(ticket, 'b'));
    await pass();
    const [, { value: interrupted }] = queue.actionsList;
    await queue.logout(true);
    expect([interrupted.abortController.signal.aborted, queue.actionsList]).toEqual([true, []]);
    await end(SUCCESS);

    await restart();
    expect(await queue.isAnyProcessingActionsPresent()).toBe(true);
    await queue.initialize();
    const failed = { state: ERROR, errorCode: 'user_force_logged_out' };
    expect(queue.actionsList.map(({ value }) => value)).toMatchObject([failed, failed]);

    await queue.logout();
    const late = comment(ticket, "from a screen that outlived its agent's session", []);
    expect(() => queue.add(late)).toThrow('without an agent');

    TestBed.inject(SignedInSession).renew();
    add(comment(ticket, 'of the next agent', []));
    await pass();
    expect(running).toEqual([]);
    await queue.initialize();
    await pass();
    expect(shown()).toEqual(['comment_create in_progress']);
  });
});
