import { inject, Injectable } from '@angular/core';
import type { Issue } from '@app/models/issue';
import type { Outcome } from '@kit/http/outcome';
import { ServerOrLocal } from './server-or-local';
import { PartnershipsApiSource } from '@app/data/api-sources/partnerships.api-source';
import type { NewPartnership, Partnership, PartnershipFields } from '@app/models/partnership';
import { IssuesRepository } from './issues.repository';

/** Hands tickets over to partners. Only the server knows the partners. */
@Injectable({ providedIn: 'root' })
export class PartnershipsRepository {
  private readonly apiSource = inject(PartnershipsApiSource);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly serverOrLocal = inject(ServerOrLocal);

  async getNewPartnership(ticket: number): Promise<NewPartnership | undefined> {
    const answer = await this.apiSource.newPartnership<Partial<NewPartnership>>(ticket);
    return answer ? { partnerships: [], attachments: [], ...answer } : undefined;
  }

  async sendIssueToPartner(
    ticket: number,
    partner: Partnership,
    fields: PartnershipFields,
  ): Promise<Outcome<Issue>> {
    const outcome = await this.serverOrLocal.change(
      () => this.apiSource.sendIssueToPartner(ticket, { partner_id: partner.id, ...fields }),
      (issue, asked) => this.issuesRepository.keep(issue, asked),
    );
    if (outcome.kind === 'done') return outcome;
    // An earlier try may have worked although its answer got lost, or a colleague may have sent the ticket to somebody
    // else.
    await this.issuesRepository.refreshIssue(ticket);
    const answer = await this.issuesRepository.getStoredIssue(ticket);
    const isThere = answer?.partner_issue?.partner_account_name === partner.name;
    return isThere ? { kind: 'done', answer } : outcome;
  }
}
