import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Issue } from '@app/models/issue';
import type { IssueStatus } from '@app/models/issue-status';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import type { ServerRecord } from '@app/models/reference';
import type { StatusForm } from '@app/models/status-form';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD } from './change-options';

/** The statuses that a ticket can take next, and the change to one of them. */
@Injectable({ providedIn: 'root' })
export class IssueStatusesApiSource {
  private readonly httpClientService = inject(HttpClientService);
  private readonly reader = inject(ApiReader);

  getStatuses(ticket: number): Promise<BodyOrNothing<IssueStatus[]>> {
    return this.reader.get(`issues/${ticket}/statuses`);
  }

  /** @param statusId the status's number (`sequential_id`). */
  callStatusForm(ticket: number, statusId: number): Promise<BodyOrNothing<StatusForm>> {
    return this.reader.get(`issues/${ticket}/statuses/new`, { status_id: statusId });
  }

  /** The caller handles refusals itself; only a server error is reported centrally. */
  updateStatus(
    ticket: number,
    status: ServerRecord,
    options: HttpClientRequestOptions = {},
  ): Promise<Outcome<ActionAnswer<Issue>>> {
    return this.httpClientService.post(
      `issues/${ticket}/statuses`,
      { status },
      { ...options, ...ANSWERS_RECORD, errorHandleCodes: [500] },
    );
  }
}
