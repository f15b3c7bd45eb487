import { TestBed } from '@angular/core/testing';
import { CheckListItemsDbSource } from '@app/data/db-sources/check-list-items.db-source';
import type { CheckListItem } from '@app/models/check-list-item';
import { issueFake } from '@app/models/issue.fake';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { check } from '@app/models/offline-actions/async-actions.fake';
import { BehaviorSubject } from 'rxjs';
import { AsyncActionsQueue } from './async-actions.queue';
import { IssueStatusChangeHelper } from './issue-status-change-helper';

describe('A check list', () => {
  const [CURRENT, TARGET, OTHER] = [11, 12, 13].map((id) => ({ id }));
  const point = (id: number, fields: object = {}): CheckListItem => ({
    ...{
      id,
      issue_sequential_id: 7,
      position: id,
      item_type: 'point',
      checked: false,
      required: true,
      children: [],
    },
    ...fields,
  });
  const queued = (itemId: number, state: AsyncActionState, number = 7) =>
    new BehaviorSubject(check({ number, status: '', points: [] }, itemId).with({ state }));

  it.each<[string, boolean, CheckListItem[]]>([
    ['that nobody stored', true, []],
    [
      'with a point to be done before the current status is left',
      false,
      [point(1, { required_from_statuses: [CURRENT] })],
    ],
    ['with a point to be done before the new status', false, [point(1, { required_to_statuses: [TARGET] })]],
    [
      'with a point for another status',
      true,
      [point(1, { required_from_statuses: [TARGET], required_to_statuses: [OTHER] })],
    ],
    ['with a required header', true, [point(1, { item_type: 'header', required_to_statuses: [TARGET] })]],
    [
      'with a point below a header',
      false,
      [point(1, { item_type: 'header', children: [point(2, { required_to_statuses: [TARGET] })] })],
    ],
    ['with a checked point', true, [point(1, { checked: true, required_to_statuses: [TARGET] })]],
    ['with a point whose check waits', true, [point(3, { required_to_statuses: [TARGET] })]],
    ['with a point whose check failed', false, [point(4, { required_to_statuses: [TARGET] })]],
    [
      'with a point whose number waits on another ticket',
      false,
      [point(5, { required_to_statuses: [TARGET] })],
    ],
  ])('%s lets the ticket move: %s', (_, isCompleted, items) => {
    const actionsList = [
      queued(3, AsyncActionState.PAUSED),
      queued(4, AsyncActionState.ERROR),
      queued(5, AsyncActionState.QUEUED, 8),
    ];
    TestBed.configureTestingModule({
      providers: [
        { provide: CheckListItemsDbSource, useValue: { getCheckListItems: () => items } },
        { provide: AsyncActionsQueue, useValue: { actionsList } },
      ],
    });
    expect(TestBed.inject(IssueStatusChangeHelper).isCheckListCompleted(issueFake(7), TARGET)).toBe(
      isCompleted,
    );
  });
});
