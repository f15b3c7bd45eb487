import { TestBed } from '@angular/core/testing';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { issueFake } from '@app/models/issue.fake';
import { RecordChanges } from './record-changes';

describe('RecordChanges', () => {
  it('knows what was changed after a request began, and forgets it with the agent', () => {
    const changes = TestBed.inject(RecordChanges);
    const told: unknown[] = [];
    changes.of('issue').subscribe((change) => told.push(change));
    const issue = { ...issueFake(1), id: 7 };

    const before = changes.moment;
    changes.changed('issue', issue);
    changes.removed('equipment', 8);
    const after = changes.moment;

    expect(told).toEqual([{ kind: 'issue', id: 7, record: issue }]);
    expect(changes.changedSince('issue', 7, before)).toBe(true);
    expect(changes.changedSince('equipment', 8, before)).toBe(true);
    expect(changes.changedSince('issue', 7, after)).toBe(false);
    expect(changes.changedSince('issue', 8, before)).toBe(false);

    TestBed.inject(SignedInSession).renew();
    expect(changes.changedSince('issue', 7, before)).toBe(false);
  });
});
