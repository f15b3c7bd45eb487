import { inject, Injectable } from '@angular/core';
import { ErrorsHandler } from '@app/core/http/errors-handler';
import { tellRefusal } from '@app/core/http/tell-refusal';
import { ServerOrLocal } from './server-or-local';
import { PartnershipsApiSource } from '@app/data/api-sources/partnerships.api-source';
import type { NewPartnership, PartnershipFields } from '@app/models/partnership';
import { isTicket } from './issue-changes';
import { IssuesRepository } from './issues.repository';

/** Tickets that partners take over. Only the server knows the partners, and only it can send them something. */
@Injectable({ providedIn: 'root' })
export class PartnershipsRepository {
  private readonly apiSource = inject(PartnershipsApiSource);
  private readonly errorsHandler = inject(ErrorsHandler);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly serverOrLocal = inject(ServerOrLocal);

  async getNewPartnership(ticket: number): Promise<NewPartnership | undefined> {
    const result = await this.apiSource.newPartnership<Partial<NewPartnership> | null>(ticket);
    const { partnerships, attachments = [] } = result.data ?? {};
    if (Array.isArray(partnerships)) return { partnerships, attachments };
    tellRefusal(this.errorsHandler, result);
    return undefined;
  }

  /** Answers whether a partner has the ticket. Otherwise the agent has been told why not. */
  async sendIssueToPartner(ticket: number, fields: PartnershipFields): Promise<boolean> {
    const { data } = await this.serverOrLocal.send(
      () => this.apiSource.sendIssueToPartner(ticket, fields),
      ({ data: answer }, asked) => this.issuesRepository.keep(answer, asked),
    );
    if (isTicket(data)) return true;
    // Perhaps only the answer has got lost, and a browser that sends once more is refused. A colleague may be faster too.
    await this.issuesRepository.refreshIssue(ticket);
    return !!(await this.issuesRepository.getStoredIssue(ticket))?.partner_issue;
  }
}
