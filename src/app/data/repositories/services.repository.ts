import { inject, Injectable } from '@angular/core';
import { ServicesApiSource } from '@app/data/api-sources/services.api-source';
import { ServicesDbSource } from '@app/data/db-sources/services.db-source';
import type { IssueService } from '@app/models/issue-service';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { isRefusal } from '@kit/http/refusal';
import { recordOrFailure } from './answered-record';
import { ServerOrLocal } from './server-or-local';

/** The lines of services and materials of a ticket. */
@Injectable({ providedIn: 'root' })
export class ServicesRepository {
  private readonly apiSource = inject(ServicesApiSource);
  private readonly dbSource = inject(ServicesDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getIssueServices(issueNumber: number): Promise<HttpClientResult<IssueService[]>> {
    return this.serverOrLocal.callForResult({
      apiCall: () => this.apiSource.getIssueServices(issueNumber),
      saver: (lines) => this.dbSource.saveIssueServices(issueNumber, lines),
      fallback: () => this.dbSource.getIssueServices(issueNumber),
    });
  }

  createIssueService(issueNumber: number, body: object): Promise<HttpClientResult<IssueService>> {
    return this.change(() => this.apiSource.createIssueService(issueNumber, body));
  }

  updateIssueService(
    issueNumber: number,
    lineNumber: number,
    body: object,
  ): Promise<HttpClientResult<IssueService>> {
    return this.change(() => this.apiSource.updateIssueService(issueNumber, lineNumber, body));
  }

  deleteIssueService(issueNumber: number, lineNumber: number): Promise<HttpClientResult<unknown>> {
    return this.serverOrLocal.send(
      () => this.apiSource.deleteIssueService(issueNumber, lineNumber),
      ({ data }) => (isRefusal(data) ? undefined : this.dbSource.deleteIssueService(lineNumber)),
    );
  }

  private change(
    apiCall: () => Promise<HttpClientResult<IssueService>>,
  ): Promise<HttpClientResult<IssueService>> {
    return this.serverOrLocal.send(
      async () => recordOrFailure(await apiCall()),
      ({ data }) => this.dbSource.saveIssueService(data),
    );
  }
}
