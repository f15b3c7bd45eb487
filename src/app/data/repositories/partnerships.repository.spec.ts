import { TestBed } from '@angular/core/testing';
import { PartnershipsApiSource } from '@app/data/api-sources/partnerships.api-source';
import type { PartnerIssue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import type { PartnershipFields } from '@app/models/partnership';
import type { Outcome } from '@kit/http/outcome';
import { PartnershipsRepository } from './partnerships.repository';
import { ServerAndCopiesFake } from './server-and-copies.fake';

const REFUSED: Outcome = { kind: 'refused', reasons: 'Sent already', answer: null };

it.each<[outcome: Outcome, partner: string, kind: string]>([
  [REFUSED, 'glass-master', 'done'],
  [{ kind: 'lost' }, 'glass-master', 'done'],
  [REFUSED, 'lift-plus', 'refused'],
])(
  'takes a ticket for sent after %j only if the chosen partner has it: %s',
  async (outcome, partner, kind) => {
    const server = new ServerAndCopiesFake();
    await server.start();
    const apiSource = TestBed.inject(PartnershipsApiSource);
    vi.spyOn(apiSource, 'sendIssueToPartner').mockResolvedValue(outcome as never);
    server.answer = issueFake(7, { partner_issue: { partner_account_name: partner } as PartnerIssue });
    const chosen = { id: 3, name: 'glass-master' };
    const repository = TestBed.inject(PartnershipsRepository);
    expect(await repository.sendIssueToPartner(7, chosen, {} as PartnershipFields)).toMatchObject({ kind });
  },
);
