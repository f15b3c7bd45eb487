import { TestBed } from '@angular/core/testing';
import { NO_SUCH_RECORD } from '@app/core/records/record-answer';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { issueFake } from '@app/models/issue.fake';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import {
  check,
  comment,
  parameterEdit,
  statusChange,
  timeEntry,
} from '@app/models/offline-actions/async-actions.fake';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { fakeFile, UploadServerFake } from '@kit/attachments/upload-server.fake';
import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { AsyncActionsExecutor } from '../async-actions.executor';

describe('A run of an offline action', () => {
  const ticket = { number: 7, status: 'accepted', points: [] };
  const issue = issueFake(7, { spent_time_total: 2 });
  let phone: ServerAndCopiesFake;
  let uploads: UploadServerFake;
  let cacheUpdates: unknown[][];

  beforeEach(async () => {
    [phone, uploads, cacheUpdates] = [new ServerAndCopiesFake(), new UploadServerFake(), []];
    const record = (...update: unknown[]) => cacheUpdates.push(update);
    phone.providers.push(
      KIT_BINDINGS,
      uploads.provide(),
      { provide: IssuesCacheService, useValue: { updateIssue: record } },
      { provide: PermissionsService, useValue: { hasPermission: () => true } },
      { provide: PreloadsQueueService, useValue: { reloadCollections: record } },
    );
    await phone.start();
    await TestBed.inject(IssuesDbSource).saveIssue(issue);
  });

  const begin = (action: AsyncAction) => {
    const action$ = new BehaviorSubject(action);
    void TestBed.inject(AsyncActionsExecutor).executeAction(action$, () => undefined);
    const isOver = ({ state }: AsyncAction) => state !== AsyncActionState.IN_PROGRESS;
    return { action$, end: firstValueFrom(action$.pipe(filter(isOver))) };
  };
  const run = (action: AsyncAction) => begin(action).end;
  const html = '<html>Sign in to the free network';
  const refusal = { base: ['No'] };
  const uploaded = { id: 9, fileName: 'a', file: fakeFile('a').fileInfo };

  it.each<[outcome: string, AsyncAction, answer: unknown, more?: object]>([
    ['success', comment(ticket, '', []), { historyEvent: { id: 1 } }],
    ['success', comment(ticket, '', []), { alreadyExecuted: true }],
    ['comment_publish_error', comment(ticket, '', []), { errors: ['Not allowed'] }],
    ['comment_publish_error', comment(ticket, '', []), html],
    ['comment_publish_error', comment(ticket, '', []), {}],
    ['success', check(ticket), { updatedItem: undefined }],
    ['state_mismatch', check(ticket), { state_mismatch_error: true, errors: 'Taken' }],
    [
      'checklist_item_check_validation_error',
      check(ticket),
      { errors: ['Add', 'all'] },
      { errors: 'Add, all' },
    ],
    ['checklist_item_check_error', check(ticket), undefined],
    [
      'time_entry_create_logged_at_error',
      timeEntry(ticket, ''),
      { errors: { custom_parameters: {}, logged_at: [''] } },
    ],
    [
      'time_entry_create_custom_parameters_error',
      timeEntry(ticket, ''),
      { errors: { custom_parameters: {} } },
    ],
    ['time_entry_create_error', timeEntry(ticket, ''), { errors: { comment: ['long'] } }],
    ['success', parameterEdit(ticket, ''), issue, { executeResult: { updatedIssue: issue } }],
    ['success', parameterEdit(ticket, ''), { alreadyExecuted: true }, { executeResult: undefined }],
    ['issue_parameter_edit_error', parameterEdit(ticket, ''), undefined],
    ['success', statusChange(ticket, '', []), issue, { executeResult: { updatedIssue: issue } }],
    ['success', statusChange(ticket, '', []), { alreadyExecuted: true }, { executeResult: undefined }],
    [
      'status_change_validation_error',
      statusChange({ ...ticket }, '', [uploaded]).with({ earlierVersion: 'perhaps-sent' }),
      { alreadyExecuted: true },
      {
        errors: { base: ['pages.async-actions.errors.earlier-version-sent'] },
        attachments: [{ fileName: 'a', id: undefined }],
      },
    ],
    [
      'time_entry_create_earlier_version_sent',
      timeEntry(ticket, '').with({ earlierVersion: 'perhaps-sent' }),
      { alreadyExecuted: true },
    ],
    [
      'time_entry_create_earlier_version_sent',
      timeEntry(ticket, '').with({ earlierVersion: 'unsent' }),
      { alreadyExecuted: true },
      { earlierVersion: 'perhaps-sent' },
    ],
    [
      'status_change_validation_error',
      statusChange(ticket, '', []),
      { errors: refusal },
      { errors: refusal },
    ],
    ['status_change_error', statusChange(ticket, '', []), html],
  ])('ends with "%s" when the answer says so', async (outcome, action, answer, more = {}) => {
    phone.answer = answer;
    phone.isFailing = answer === undefined;
    const { state, errorCode, finishedAt, ...ended } = await run(action);
    expect(state === AsyncActionState.SUCCESS ? state : errorCode).toBe(outcome);
    expect(finishedAt).toBeInstanceOf(Date);
    expect({ executeResult: undefined, ...ended }).toMatchObject(more);
  });

  it('takes a corrected action for done when an earlier attempt of it may have arrived', async () => {
    phone.isFailing = true;
    const failed = await run(timeEntry(ticket, '').with({ earlierVersion: 'unsent' }));
    phone.isFailing = false;
    phone.answer = { alreadyExecuted: true };
    expect(await run(failed)).toMatchObject({ state: 'success' });
  });

  it('asks for what the server had already, since the answer with it got lost', async () => {
    phone.answer = { alreadyExecuted: true };
    await run(check(ticket));
    await run(timeEntry(ticket, ''));
    await run(comment(ticket, '', []));
    expect(phone.requests.map(({ verb, path }) => `${verb} ${path}`)).toEqual([
      'patch issues/7/check_lists/items/3',
      'get issues/7/check_lists/items/3',
      'post issues/7/time_entries',
      'get issues/7',
      'get issues/7/time_entries',
      'post issues/7/history_events/comments_additions',
      'get issues/7/history_events',
      'get issues/7',
    ]);
  });

  it("undoes nothing that others have made of a ticket's parameter since the edit", async () => {
    const edit = (fieldType: CustomParameterFieldType, oldValue: unknown, value: unknown) =>
      parameterEdit(ticket, '').with({ fieldType, oldValue, value });
    const sent = () => phone.requests.splice(0).flatMap(({ params }) => params ?? []);
    const body = (value: unknown) => [{ issue: { custom_parameters: { way_in: value } } }];
    const theirs = (value: unknown, field_type = 'fttext') =>
      issueFake(7, { parameters: [{ code: 'way_in', value, field_type }] as never });

    phone.answer = theirs(['door', 'ramp'], 'ftmultiselect');
    await run(edit('ftmultiselect', ['door'], ['lift']));
    expect(sent()).toMatchObject(body(['ramp', 'lift']));

    await run(
      statusChange(ticket, '', []).with({
        openedParameters: { way_in: ['door'], seal: 'A1' },
        customParameters: { way_in: ['door'], seal: 'A2' },
      }),
    );
    expect(sent()).toMatchObject([
      { status: { custom_parameters: { way_in: ['door', 'ramp'], seal: 'A2' } } },
    ]);

    phone.answer = theirs('Ring twice');
    const [openedParameters, customParameters] = [{ way_in: 'Ring' }, { way_in: 'Knock' }];
    await run(statusChange(ticket, '', []).with({ openedParameters, customParameters }));
    const both = { way_in: 'Ring twice<br /><br />Knock' };
    expect(sent()).toMatchObject([{ status: { custom_parameters: both } }]);
    await run(edit('fttext', 'Ring', 'Knock'));
    expect(sent()).toMatchObject([{ issue: { custom_parameters: both } }]);

    // The text below theirs was the agent's, or is already an earlier try.
    for (const mine of ['Ring', 'Knock']) {
      phone.answer = theirs(`Bell<br /><br />${mine}`);
      await run(statusChange({ ...ticket }, '', []).with({ openedParameters, customParameters }));
      expect(sent()).toMatchObject([{ status: { custom_parameters: { way_in: 'Bell<br /><br />Knock' } } }]);
    }

    // An edit has arrived though no answer said so, and the agent has taken it back in the form.
    phone.answer = theirs('Back door', 'ftstring');
    const form = { openedParameters: { way_in: 'Back door' }, customParameters: { way_in: 'Ring' } };
    const unsentEdits = [edit('ftstring', 'Ring', 'Back door')];
    await run(statusChange({ ...ticket }, '', []).with({ ...form, unsentEdits }));
    expect(sent()).toMatchObject([{ status: { custom_parameters: { way_in: 'Ring' } } }]);

    // The agent's later edit was sent by itself, and somebody has corrected it since.
    phone.answer = theirs('Side door', 'ftstring');
    const untouched = { openedParameters, customParameters: openedParameters };
    const failed = statusChange({ ...ticket }, '', []).with({ ...untouched, createdAt: new Date(0) });
    await run(failed.withEdit(edit('ftstring', 'Ring', 'Back door')));
    expect(sent()).toMatchObject([{ status: { custom_parameters: { way_in: 'Side door' } } }]);

    // The agent has chosen another value since, in the other editor. The server has it, or still the one before.
    const lost = { finishedAt: new Date() };
    for (const [onServer, kept] of [
      ['Yard', 'Yard'],
      ['Ring', 'Knock'],
    ]) {
      phone.answer = theirs(onServer, 'ftstring');
      await run(edit('ftstring', 'Ring', 'Knock').with({ mayBeReplaced: true }));
      expect(sent()).toMatchObject(body(kept));
      const laterEdit = edit('ftstring', 'Ring', 'Yard').with(lost);
      const change = { openedParameters, customParameters, createdAt: new Date(0) };
      await run(statusChange({ ...ticket }, '', []).with({ ...change, unsentEdits: [laterEdit] }));
      expect(sent()).toMatchObject([{ status: { custom_parameters: { way_in: kept } } }]);
    }

    // A picture's address may have another query each time.
    phone.answer = theirs('Ring<img src="a.png?2">');
    const withPicture = edit('fttext', 'Ring<img src="a.png?1">', 'Knock');
    await run(withPicture.with({ mayBeReplaced: true }));
    expect(sent()).toMatchObject(body('Knock'));

    // Of a list the later edit takes away nothing that the form has added.
    phone.answer = theirs(['lift'], 'ftmultiselect');
    const added = { openedParameters: { way_in: [] }, customParameters: { way_in: ['ramp'] } };
    await run(failed.with(added).withEdit(edit('ftmultiselect', [], ['lift'])));
    expect(sent()).toMatchObject([{ status: { custom_parameters: { way_in: ['lift', 'ramp'] } } }]);
  });

  it('leaves it to the server whether a status of a ticket that can no longer be read is changed', async () => {
    const getIssue = vi.spyOn(TestBed.inject(IssuesApiSource), 'getIssueSilently');
    getIssue.mockResolvedValue(NO_SUCH_RECORD);
    const customParameters = { way_in: 'Knock' };
    await run(statusChange({ ...ticket }, '', []).with({ openedParameters: {}, customParameters }));
    expect(phone.requests).toMatchObject([{ params: { status: { custom_parameters: customParameters } } }]);
  });

  it('shows what the server has of an action that the agent gave up', async () => {
    phone.answer = { historyEvents: [], isLastPage: true };
    const executor = TestBed.inject(AsyncActionsExecutor);
    await executor.lookFor(comment(ticket, '', []));
    await executor.lookFor(check(ticket).with({ state: AsyncActionState.IN_PROGRESS }));
    await executor.lookFor(check(ticket).with({ state: AsyncActionState.ERROR }));
    expect(phone.requests.map(({ path }) => path)).toEqual([
      'issues/7/history_events',
      'issues/7',
      'issues/7/check_lists/items/3',
    ]);
  });

  it('sends what the agent did', async () => {
    const delayTo = { date: '2026-03-01', hour: '09', minute: '05' };
    const timeEntryOfChange = {
      formatted_spent_time: '1:5',
      logged_at: '2026/03/01 09:05',
      comment: '',
      custom_parameters: {},
    };
    const actions = [
      comment(ticket, '<b>Done</b>', []),
      check(ticket).with({ quantity: '2.5', completionOptionId: 4 }),
      timeEntry(ticket, 'By bus'),
      parameterEdit(ticket, 'Left door').with({ value: false }),
      statusChange(ticket, 'Parts', []).with({
        delayTo,
        timeEntry: timeEntryOfChange,
        assignee: { id: '' },
        group: { id: 5 },
      }),
    ];
    for (const action of actions) await run(action);

    const stamp = (index: number) => ({
      uuid: actions[index].id,
      created_at: actions[index].createdAt.toISOString(),
    });
    const request = (verb: string, path: string, params: object) => ({
      verb,
      path: `issues/7/${path}`,
      params,
    });
    expect(phone.requests).toMatchObject([
      request('post', 'history_events/comments_additions', {
        ...{ content: '<b>Done</b>', is_public: true, send_to_partner: false, public_for_partner: false },
        ...{ temp_attachments_ids: [], async_action_params: stamp(0) },
      }),
      request('patch', 'check_lists/items/3', {
        item_parameters: { quantity: '2.5', files: [], completion_option_id: 4 },
        ...{ activity_source: 'mobile_card', action_type: 'check', async_action_params: stamp(1) },
      }),
      request('post', 'time_entries', {
        time_entry: {
          ...{ formatted_spent_time: '0:45', logged_at: '2024/03/05 12:00', comment: 'By bus' },
          custom_parameters: { work_kind: 'Travel' },
        },
        async_action_params: stamp(2),
      }),
      request('patch', 'custom_parameters', {
        issue: { custom_parameters: { way_in: false }, async_action_params: stamp(3) },
      }),
      request('post', 'statuses', {
        status: {
          ...{ status_id: 3, comment: 'Parts', is_public: true, is_async: true, custom_parameters: {} },
          ...{
            attachments: {},
            activity_source: 'mobile_card',
            delay_to: delayTo,
            time_entry: timeEntryOfChange,
          },
          ...{ assignee_id: '', group_id: 5, async_action_params: stamp(4) },
        },
      }),
    ]);
  });

  it('leaves values of a point alone that the agent neither saw nor entered', async () => {
    await run(check(ticket).with({ text: '', string: null, quantity: undefined, files: null }));
    const { item_parameters } = phone.requests[0].params as { item_parameters: object };
    expect(item_parameters).toEqual({ text: '', completion_option_id: null });
  });

  it('tells the copies of the ticket what changed', async () => {
    phone.answer = { ...issue, title: 'Moved on' };
    await run(statusChange(ticket, '', []).with({ timeEntry: {} as never }));
    await run(parameterEdit(ticket, 'Left door'));
    phone.answer = {
      id: 5,
      issue_id: 1007,
      issue_sequential_id: 7,
      spent_time: 1.5,
      comment: '',
      logged_at: '',
      parameters: [],
    };
    await run(timeEntry(ticket, ''));
    phone.answer = { alreadyExecuted: true };
    await run(timeEntry(ticket, ''));
    await run(statusChange(ticket, '', []));
    await run(statusChange(ticket, '', []).with({ earlierVersion: 'perhaps-sent' }));

    const copy = { title: 'Moved on', spent_time_total: 3.5 };
    expect(await TestBed.inject(IssuesDbSource).getIssue(7)).toMatchObject(copy);
    expect(cacheUpdates).toEqual([
      [7, ['statuses', 'assignees', 'timeEntries']],
      [7, ['statuses']],
      [7, { collections: { timeEntries: { payload: { actualSpentTimeTotal: 3.5 } } } }],
      [7, ['statuses', 'assignees']],
      [7, ['statuses', 'assignees']],
    ]);
  });

  it('uploads a file once, however often the network breaks', async () => {
    const files = ['a', 'b', 'c'].map((name) => ({ fileName: name, file: fakeFile(name).fileInfo }));
    const first = begin(comment(ticket, '', files));
    await vi.waitUntil(() => uploads.waiting.length);
    await uploads.accept();
    await uploads.refuse(0);
    const paused = await first.end;
    expect(paused).toMatchObject({ state: 'paused', errorCode: 'file_upload_network_error' });
    expect(phone.requests).toEqual([]);
    // The third one had begun.
    await uploads.refuse(0);

    const cancelled = begin(check(ticket).with({ files }));
    await vi.waitUntil(() => uploads.waiting.length);
    cancelled.action$.value.abortController.abort();
    await uploads.refuse(0);

    phone.answer = { historyEvent: {} };
    const second = begin(paused);
    await vi.waitUntil(() => uploads.waiting.length);
    await uploads.accept();
    await uploads.accept();
    expect(await second.end).toMatchObject({ state: 'success' });
    expect(uploads.sent).toEqual(['a', 'b', 'c', 'a', 'b', 'c']);
    expect(phone.requests).toMatchObject([{ params: { temp_attachments_ids: [101, 102, 103] } }]);
    expect(cancelled.action$.value.state).toBe('in_progress');
  });
});
