import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { Issue } from '@app/models/issue';
import type { PagedCollection } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';

/** Tickets, named by the number that the agent sees. */
@Injectable({ providedIn: 'root' })
export class IssuesApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);

  getIssues(params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get('issues', params);
  }

  getIssue(ticket: number, failed?: (status: number) => void): Promise<BodyOrNothing<Issue>> {
    return this.requestService.get(`issues/${ticket}`, {}, failed);
  }

  getNestedIssues(ticket: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get(`issues/${ticket}/nested_issues`, params);
  }

  searchIssues(params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get('search/issues', params);
  }

  getCustomParameters(workTypeId: number): Promise<HttpClientResult<CustomParameter[]>> {
    return this.httpClientService.get('issues/create_forms/custom_parameters', { work_type_id: workTypeId });
  }

  /**
   * A refusal comes as a successful answer with `errors`. The caller handles failures itself: "try again later"
   * would be wrong advice where the ticket may exist.
   */
  createIssue(body: object): Promise<HttpClientResult<Issue | { errors: unknown }>> {
    return this.httpClientService.post('issues', body, { errorHandleCodes: 'none' });
  }

  updateClient(ticket: number, issue: ServerRecord): Promise<BodyOrNothing<Issue>> {
    return this.requestService.patch(`issues/${ticket}/clients`, { issue });
  }

  updateType(ticket: number, workTypeId: number): Promise<BodyOrNothing<Issue>> {
    return this.requestService.patch(`issues/${ticket}/work_types`, { issue: { work_type_id: workTypeId } });
  }

  updatePriority(ticket: number, priority: number): Promise<BodyOrNothing<Issue>> {
    return this.requestService.patch(`issues/${ticket}/priorities`, { issue: { priority_id: priority } });
  }

  updateAssignee(ticket: number, issue: ServerRecord): Promise<BodyOrNothing<Issue>> {
    return this.requestService.patch(`issues/${ticket}/assignees`, { issue });
  }

  joinToObservers(ticket: number): Promise<HttpClientResult<Issue>> {
    return this.httpClientService.post(`issues/${ticket}/observers/subscribes`, {});
  }

  removeFromObservers(ticket: number): Promise<HttpClientResult<Issue>> {
    return this.httpClientService.delete(`issues/${ticket}/observers/subscribes`);
  }

  updateObservers(ticket: number, issue: ServerRecord): Promise<HttpClientResult<Issue>> {
    return this.httpClientService.patch(`issues/${ticket}/observers`, { issue });
  }

  updateTitle(ticket: number, title: string): Promise<BodyOrNothing<Issue>> {
    return this.requestService.patch(`issues/${ticket}/titles`, { title });
  }

  updateDescription(ticket: number, description: string): Promise<BodyOrNothing<{ success?: boolean }>> {
    return this.requestService.patch(`issues/${ticket}/descriptions`, { description });
  }

  updateDeadlineAt(ticket: number, issue: ServerRecord): Promise<BodyOrNothing<Issue>> {
    return this.requestService.patch(`issues/${ticket}/deadline`, { issue });
  }

  updateExecutionTime(ticket: number, issue: ServerRecord): Promise<BodyOrNothing<Issue>> {
    return this.requestService.patch(`issues/${ticket}/execution_time`, { issue });
  }

  /** The caller handles every refusal itself; only a broken server is reported centrally. */
  updateCustomParameters(
    ticket: number,
    issue: ServerRecord,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<Issue>> {
    return this.httpClientService.patch(
      `issues/${ticket}/custom_parameters`,
      { issue },
      { ...options, errorHandleCodes: [500] },
    );
  }
}
