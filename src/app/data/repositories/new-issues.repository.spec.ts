import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { ErrorsHandler } from '@app/core/http/errors-handler';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import { issueFake } from '@app/models/issue.fake';
import { IssueChanges } from './issue-changes';
import { NewIssuesRepository } from './new-issues.repository';

describe('NewIssuesRepository', () => {
  const issue = issueFake(7);

  it.each<[string, object, unknown, number[]]>([
    ['a ticket, though the phone is full', { success: true, data: issue }, { issue }, []],
    ['a refusal', { success: true, data: { errors: { title: ['No'] } } }, { errors: { title: ['No'] } }, []],
    ['a refusal by its status', { status: 422, errorResponse: { errors: 'No' } }, { errors: 'No' }, []],
    ['a lost answer', { status: 0 }, { isUnknown: true }, []],
    ['a gateway that gave up', { status: 504 }, { isUnknown: true }, []],
    ['the page of a hotel', { success: true, data: '<html>' }, { isUnknown: true }, []],
    ['nothing, when the phone is offline', { status: 0, errorResponse: null }, undefined, []],
    ['nothing, when the server fails', { status: 500, errorResponse: '' }, undefined, [500]],
  ])('answers %s', async (_, result, outcome, handled) => {
    const failures: number[] = [];
    const handleErrorResponse = ({ status }: { status: number }) => failures.push(status);
    TestBed.configureTestingModule({
      providers: [
        { provide: ErrorTrackerService, useValue: { sendError: () => undefined } },
        { provide: ErrorsHandler, useValue: { handleErrorResponse } },
        { provide: IssueChanges, useValue: { changed: () => Promise.reject(new Error('Full')) } },
        { provide: IssuesApiSource, useValue: { createIssue: () => Promise.resolve(result) } },
      ],
    });
    expect(await TestBed.inject(NewIssuesRepository).create({})).toEqual(outcome);
    expect(failures).toEqual(handled);
  });
});
