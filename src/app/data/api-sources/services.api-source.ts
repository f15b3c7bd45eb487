import { inject, Injectable } from '@angular/core';
import type { CatalogueService, IssueService } from '@app/models/issue-service';
import type { ServerRecord } from '@app/models/reference';
import type { TreePage } from '@app/models/tree-page';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';

/** Service lines of tickets. */
@Injectable({ providedIn: 'root' })
export class ServicesApiSource {
  private readonly httpClientService = inject(HttpClientService);

  getService(service: number): Promise<HttpClientResult<CatalogueService>> {
    return this.httpClientService.get(`accounts/services/${service}`);
  }

  getGroupedServices({
    issue_id,
    ...params
  }: { issue_id: number } & ServerRecord): Promise<HttpClientResult<TreePage>> {
    return this.httpClientService.get(`collections/issues/${issue_id}/nomenclature/grouped_services`, params);
  }

  getIssueServices(ticket: number): Promise<HttpClientResult<IssueService[]>> {
    return this.httpClientService.get(`issues/${ticket}/services`);
  }

  createIssueService<T = IssueService>(ticket: number, body: object): Promise<HttpClientResult<T>> {
    return this.httpClientService.post(`issues/${ticket}/services`, body);
  }

  updateIssueService<T = IssueService>(
    ticket: number,
    line: number,
    body: object,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.patch(`issues/${ticket}/services/${line}`, body);
  }

  deleteIssueService(ticket: number, line: number): Promise<HttpClientResult<unknown>> {
    return this.httpClientService.delete(`issues/${ticket}/services/${line}`);
  }

  newIssueServiceForm<T = ServerRecord>(ticket: number): Promise<HttpClientResult<T>> {
    return this.httpClientService.get(`issues/${ticket}/services/new`);
  }

  editIssueServiceForm<T = ServerRecord>(ticket: number, line: number): Promise<HttpClientResult<T>> {
    return this.httpClientService.get(`issues/${ticket}/services/${line}/edit`);
  }

  getWritingOffDocuments<T = ServerRecord>(ticket: number): Promise<HttpClientResult<T>> {
    return this.httpClientService.get(`issues/${ticket}/services/material_assets/documents`);
  }

  getMaterialAssetsFromIssueServices<T = ServerRecord>(ticket: number): Promise<HttpClientResult<T>> {
    return this.httpClientService.get(`issues/${ticket}/services/material_assets/documents/new`);
  }

  createWritingOffDocument<T = ServerRecord>(ticket: number, body: object): Promise<HttpClientResult<T>> {
    return this.httpClientService.post(`issues/${ticket}/services/material_assets/documents`, body);
  }
}
