import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type {
  CatalogueService,
  IssueService,
  IssueServiceBody,
  IssueServiceForm,
} from '@app/models/issue-service';
import type { ServerRecord } from '@app/models/reference';
import type { TreePage } from '@app/models/tree-page';
import type { WritingOffBody, WritingOffDocuments, WritingOffProposal } from '@app/models/writing-off';
import { HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD, ANSWERS_SUCCESS, MAKES_RECORD } from './change-options';

/** Service lines of tickets. */
@Injectable({ providedIn: 'root' })
export class ServicesApiSource {
  private readonly httpClientService = inject(HttpClientService);
  private readonly reader = inject(ApiReader);

  getService(service: number): Promise<BodyOrNothing<CatalogueService>> {
    return this.reader.get(`accounts/services/${service}`);
  }

  getGroupedServices({
    issue_id,
    ...params
  }: { issue_id: number } & ServerRecord): Promise<BodyOrNothing<TreePage>> {
    return this.reader.get(`collections/issues/${issue_id}/nomenclature/grouped_services`, params);
  }

  getIssueServices(ticket: number): Promise<BodyOrNothing<IssueService[]>> {
    return this.reader.get(`issues/${ticket}/services`);
  }

  createIssueService(ticket: number, body: IssueServiceBody): Promise<Outcome<IssueService>> {
    return this.httpClientService.post(`issues/${ticket}/services`, body, {
      ...MAKES_RECORD,
      tellsRefusal: false,
    });
  }

  updateIssueService(ticket: number, line: number, body: IssueServiceBody): Promise<Outcome<IssueService>> {
    return this.httpClientService.patch(`issues/${ticket}/services/${line}`, body, {
      ...ANSWERS_RECORD,
      tellsRefusal: false,
    });
  }

  deleteIssueService(ticket: number, line: number): Promise<Outcome> {
    return this.httpClientService.delete(`issues/${ticket}/services/${line}`);
  }

  newIssueServiceForm(ticket: number): Promise<BodyOrNothing<IssueServiceForm>> {
    return this.reader.get(`issues/${ticket}/services/new`);
  }

  editIssueServiceForm(ticket: number, line: number): Promise<BodyOrNothing<IssueServiceForm>> {
    return this.reader.get(`issues/${ticket}/services/${line}/edit`);
  }

  getWritingOffDocuments(ticket: number): Promise<BodyOrNothing<WritingOffDocuments>> {
    return this.reader.get(`issues/${ticket}/services/material_assets/documents`);
  }

  getMaterialAssetsFromIssueServices(ticket: number): Promise<BodyOrNothing<WritingOffProposal>> {
    return this.reader.get(`issues/${ticket}/services/material_assets/documents/new`);
  }

  createWritingOffDocument(ticket: number, body: WritingOffBody): Promise<Outcome> {
    return this.httpClientService.post(`issues/${ticket}/services/material_assets/documents`, body, {
      ...ANSWERS_SUCCESS,
      context: { makesNew: true },
    });
  }
}
