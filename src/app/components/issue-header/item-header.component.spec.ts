import { NO_ERRORS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import type { IssueStatus } from '@app/models/issue-status';
import { issueFake } from '@app/models/issue.fake';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { FollowedActions } from '@app/services/offline-actions/followed-actions.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { BehaviorSubject } from 'rxjs';
import { ItemHeaderComponent } from './item-header.component';

const { QUEUED, SUCCESS } = AsyncActionState;

const withStatus = (name: string): Issue => issueFake(7, { status: { name } as IssueStatus });
const action = (state: AsyncActionState, updatedIssue?: Issue) =>
  new IssueStatusChangeAsyncAction().with({
    ...{ state, issueSequentialId: 7 },
    ...(updatedIssue && { executeResult: { updatedIssue } }),
  });

describe('ItemHeaderComponent', () => {
  it.each<[string, (IssueStatusChangeAsyncAction | undefined)[], string]>([
    ['a change that succeeded', [action(SUCCESS, withStatus('Done')), undefined], 'Done'],
    ['one whose answer had got lost', [action(SUCCESS), undefined], 'Loaded'],
    ['one that was given up', [action(QUEUED), undefined], 'Open'],
    [
      'one with an older one behind it, which is given up',
      [action(SUCCESS, withStatus('Done')), action(QUEUED), undefined],
      'Open',
    ],
  ])('follows %s', async (_, followed, expected) => {
    const newest = new BehaviorSubject<IssueStatusChangeAsyncAction | undefined>(undefined);
    TestBed.configureTestingModule({
      providers: [
        { provide: FollowedActions, useValue: { newest: () => newest } },
        {
          provide: IssuesRepository,
          useValue: { getLatestIssue: () => Promise.resolve(withStatus('Loaded')) },
        },
        { provide: PermissionsService, useValue: { hasPermission: () => true } },
      ],
    }).overrideComponent(ItemHeaderComponent, { set: { imports: [], schemas: [NO_ERRORS_SCHEMA] } });
    const fixture = TestBed.createComponent(ItemHeaderComponent);
    fixture.componentRef.setInput('issue', withStatus('Open'));
    fixture.componentRef.setInput('activitySource', 'mobile_table');
    await fixture.whenStable();

    const button = (fixture.nativeElement as HTMLElement).querySelector('app-status-button');
    const shown = button as unknown as { status: IssueStatus; asyncAction?: IssueStatusChangeAsyncAction };
    for (const next of followed) {
      newest.next(next);
      await fixture.whenStable();
      expect(shown.asyncAction).toBe(next);
    }
    expect(shown.status.name).toBe(expected);
  });
});
