import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Reading } from '@app/core/records/reading';
import { RecordChanges } from '@app/core/records/record-changes';
import { EventsBus } from '@app/core/ui/events-bus';
import { ServicesApiSource } from '@app/data/api-sources/services.api-source';
import { ServicesDbSource } from '@app/data/db-sources/services.db-source';
import type {
  CatalogueService,
  IssueService,
  IssueServiceBody,
  IssueServiceForm,
} from '@app/models/issue-service';
import type { TreePage } from '@app/models/tree-page';
import type { Outcome } from '@kit/http/outcome';
import { ServerOrLocal } from './server-or-local';

/** The lines of services and materials of a ticket. */
@Injectable({ providedIn: 'root' })
export class ServicesRepository {
  private readonly apiSource = inject(ServicesApiSource);
  private readonly changes = inject(RecordChanges);
  private readonly dbSource = inject(ServicesDbSource);
  private readonly eventsBus = inject(EventsBus);
  private readonly serverOrLocal = inject(ServerOrLocal);

  /** @param count how many lines the ticket has, as its card tells. With 0 an empty copy is right. */
  getIssueServices(issueNumber: number, count?: number): Promise<Reading<IssueService[]>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getIssueServices(issueNumber),
      withToast: true,
      saver: (lines, asked) =>
        this.changes.changedSince('servicesOfIssue', issueNumber, asked) ||
        this.dbSource.saveIssueServices(issueNumber, lines),
      fallback: () => this.dbSource.getIssueServices(issueNumber),
      knowsEmpty: count === 0,
    });
  }

  createIssueService(issueNumber: number, body: IssueServiceBody): Promise<Outcome<IssueService>> {
    return this.change(issueNumber, () => this.apiSource.createIssueService(issueNumber, body));
  }

  updateIssueService(
    issueNumber: number,
    lineNumber: number,
    body: IssueServiceBody,
  ): Promise<Outcome<IssueService>> {
    return this.change(issueNumber, () => this.apiSource.updateIssueService(issueNumber, lineNumber, body));
  }

  deleteIssueService(issueNumber: number, lineNumber: number): Promise<Outcome> {
    return this.serverOrLocal.delete(
      () => this.apiSource.deleteIssueService(issueNumber, lineNumber),
      () => {
        this.tellChange(issueNumber);
        this.eventsBus.publish('removed:issue_service', lineNumber);
        return this.dbSource.deleteIssueService(lineNumber);
      },
    );
  }

  /** What the form of a line begins with. Without a number it is a new line. */
  getForm(issueNumber: number, lineNumber?: number): Promise<BodyOrNothing<IssueServiceForm>> {
    return lineNumber
      ? this.apiSource.editIssueServiceForm(issueNumber, lineNumber)
      : this.apiSource.newIssueServiceForm(issueNumber);
  }

  /** A level of the price list that applies to the ticket. */
  getPriceList(issueNumber: number, params: object): Promise<BodyOrNothing<TreePage>> {
    return this.apiSource.getGroupedServices({ ...params, issue_id: issueNumber });
  }

  /** @param serviceId the internal `id`. */
  getCatalogueService(serviceId: number): Promise<BodyOrNothing<CatalogueService>> {
    return this.apiSource.getService(serviceId);
  }

  private change(
    issueNumber: number,
    apiCall: () => Promise<Outcome<IssueService>>,
  ): Promise<Outcome<IssueService>> {
    return this.serverOrLocal.change(apiCall, (answer) => {
      // The answer may lack the number of the ticket.
      const line = { ...answer, issue_sequential_id: issueNumber };
      this.tellChange(issueNumber);
      this.eventsBus.publish('changed:issue_service', line);
      return this.dbSource.saveIssueService(line);
    });
  }

  /** Tells the list of lines and the ticket's card, also when the agent has left the form. */
  private tellChange(issueNumber: number): void {
    this.changes.noteChange('servicesOfIssue', issueNumber);
    this.eventsBus.publish('outdated:issue_item');
  }
}
