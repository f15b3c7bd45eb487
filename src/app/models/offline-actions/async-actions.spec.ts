import { buildAsyncActionParams } from './async-action-params';
import { AsyncActionState } from './async-action.base';
import { check, comment, statusChange, timeEntry } from './async-actions.fake';
import { IssueStatusChangeErrorCode, TimeEntryCreateErrorCode } from './error-codes';

describe('An offline action', () => {
  const ticket = { number: 7, status: 'opened', points: [] };

  it('is shown like what the server will make of it', () => {
    const { historyEvent, id } = comment(ticket, 'Done', []).with({
      createdAt: new Date('2026-03-01T10:20:30.456Z'),
    });
    expect(historyEvent).toMatchObject({ id, issueSequentialId: 7, attachmentsCount: 0, attachments: [] });
    expect(historyEvent.createdAt).toMatch(/^2026-03-01T\d\d:20:30[+-]\d\d:\d\d$/);

    const hours = ['0:45', '2:0'].map((time) => timeEntry(ticket, '').with({ formattedSpentTime: time }));
    expect(hours.map(({ timeEntryListItem }) => timeEntryListItem.spent_time)).toEqual([0.75, 2]);

    const action = check(ticket);
    const file = { fileName: 'a', file: null };
    const filled = [{}, { text: '' }, { completionOptionId: 1 }, { quantity: '0' }, { files: [file] }];
    expect(filled.map((changes) => action.with(changes).parametersExists)).toEqual([
      false,
      false,
      false,
      true,
      true,
    ]);
    expect(action.completionOptionId).toBeNull();
  });

  it('tells the server how long it has waited, under the same id each time', () => {
    vi.useFakeTimers({ now: new Date('2026-03-01T10:00:00.500Z') });
    const action = timeEntry(ticket, '');
    vi.advanceTimersByTime(90_000);
    const stamp = { uuid: action.id, created_at: '2026-03-01T10:00:00.500Z', time_diff: 90_000 };
    expect(buildAsyncActionParams(action)).toEqual(stamp);
    vi.useRealTimers();
  });

  it('stays one for the server while any earlier version may be on its way', () => {
    const finishedAt = new Date();
    const [sent, refused, latest] = [1, 2, 3].map(() => timeEntry(ticket, ''));
    const entry = refused.inPlaceOf(sent.with({ state: AsyncActionState.IN_PROGRESS }));
    const errorCode = TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_LOGGED_AT_ERROR;
    expect(latest.inPlaceOf(entry.with({ errorCode, finishedAt }))).toMatchObject({
      ...{ id: sent.id, earlierVersion: 'perhaps-sent' },
    });

    const [first, second, third] = [1, 2, 3].map(() => statusChange(ticket, '', []));
    const change = second.inPlaceOf(first.with({ finishedAt })).with({
      ...{ finishedAt, errorCode: IssueStatusChangeErrorCode.ISSUE_STATUS_CHANGE_VALIDATION_ERROR },
    });
    expect(third.inPlaceOf(change)).toMatchObject({ id: first.id, earlierVersion: 'perhaps-sent' });
    const told = change.with({ errors: { earlier_version_sent: true } });
    expect(third.inPlaceOf(told)).toMatchObject({ id: third.id });
    // The phone may have been too full to note that it sent the first one.
    expect(second.inPlaceOf(first)).toMatchObject({ id: first.id, earlierVersion: 'unsent' });
  });
});
