import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import { type RecordAnswer, recordIn } from '@app/core/records/record-answer';
import type { Issue } from '@app/models/issue';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import type { PagedCollection } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD, ANSWERS_SUCCESS, MAKES_RECORD } from './change-options';

/** Tickets, named by the number that the agent sees. */
@Injectable({ providedIn: 'root' })
export class IssuesApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);
  private readonly reader = inject(ApiReader);

  getIssues(params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get('issues', params);
  }

  getIssue(ticket: number): Promise<RecordAnswer<Issue>> {
    return this.requestService.getRecord(`issues/${ticket}`);
  }

  /** For work in the background: its agent may be on any page by now, where "Access denied" would mean nothing. */
  async getIssueSilently(ticket: number): Promise<RecordAnswer<Issue>> {
    const options = { errorHandleCodes: [401, 500] };
    return recordIn(await this.httpClientService.get<Issue>(`issues/${ticket}`, undefined, options));
  }

  getNestedIssues(ticket: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get(`issues/${ticket}/nested_issues`, params);
  }

  searchIssues(params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get('search/issues', params);
  }

  getCustomParameters(workTypeId: number): Promise<BodyOrNothing<CustomParameter[]>> {
    return this.reader.get('issues/create_forms/custom_parameters', { work_type_id: workTypeId });
  }

  createIssue(body: object): Promise<Outcome<Issue>> {
    return this.httpClientService.post('issues', body, { ...MAKES_RECORD, tellsRefusal: false });
  }

  updateClient(ticket: number, issue: ServerRecord): Promise<Outcome<Issue>> {
    return this.requestService.patch(`issues/${ticket}/clients`, { issue }, ANSWERS_RECORD);
  }

  updateType(ticket: number, workTypeId: number): Promise<Outcome<Issue>> {
    return this.requestService.patch(
      `issues/${ticket}/work_types`,
      { issue: { work_type_id: workTypeId } },
      ANSWERS_RECORD,
    );
  }

  updatePriority(ticket: number, priority: number): Promise<Outcome<Issue>> {
    return this.requestService.patch(
      `issues/${ticket}/priorities`,
      { issue: { priority_id: priority } },
      ANSWERS_RECORD,
    );
  }

  updateAssignee(ticket: number, issue: ServerRecord): Promise<Outcome<Issue>> {
    return this.requestService.patch(`issues/${ticket}/assignees`, { issue }, ANSWERS_RECORD);
  }

  joinToObservers(ticket: number): Promise<Outcome<Issue>> {
    return this.httpClientService.post(`issues/${ticket}/observers/subscribes`, {}, ANSWERS_RECORD);
  }

  removeFromObservers(ticket: number): Promise<Outcome<Issue>> {
    return this.httpClientService.delete(`issues/${ticket}/observers/subscribes`, ANSWERS_RECORD);
  }

  updateObservers(ticket: number, issue: ServerRecord): Promise<Outcome<Issue>> {
    return this.httpClientService.patch(`issues/${ticket}/observers`, { issue }, ANSWERS_RECORD);
  }

  updateTitle(ticket: number, title: string): Promise<Outcome<Issue>> {
    return this.requestService.patch(`issues/${ticket}/titles`, { title }, ANSWERS_RECORD);
  }

  updateDescription(ticket: number, description: string): Promise<Outcome> {
    return this.requestService.patch(`issues/${ticket}/descriptions`, { description }, ANSWERS_SUCCESS);
  }

  updateDeadlineAt(ticket: number, issue: ServerRecord): Promise<Outcome<Issue>> {
    return this.requestService.patch(`issues/${ticket}/deadline`, { issue }, ANSWERS_RECORD);
  }

  updateExecutionTime(ticket: number, issue: ServerRecord): Promise<Outcome<Issue>> {
    return this.requestService.patch(`issues/${ticket}/execution_time`, { issue }, ANSWERS_RECORD);
  }

  /** The caller handles refusals itself; only a server error is reported centrally. */
  updateCustomParameters(
    ticket: number,
    issue: ServerRecord,
    options: HttpClientRequestOptions = {},
  ): Promise<Outcome<ActionAnswer<Issue>>> {
    return this.httpClientService.patch(
      `issues/${ticket}/custom_parameters`,
      { issue },
      { ...options, ...ANSWERS_RECORD, errorHandleCodes: [500] },
    );
  }
}
