import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import type { TimeEntry } from '@app/models/time-entry';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD } from './change-options';

@Injectable({ providedIn: 'root' })
export class TimeEntriesApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);

  getIssueTimeEntries(ticket: number): Promise<BodyOrNothing<TimeEntry[]>> {
    return this.requestService.get(`issues/${ticket}/time_entries`);
  }

  /** The caller handles refusals itself; only a server error is reported centrally. */
  createIssueTimeEntry(
    ticket: number,
    body: object,
    options: HttpClientRequestOptions = {},
  ): Promise<Outcome<ActionAnswer<TimeEntry>>> {
    return this.httpClientService.post(`issues/${ticket}/time_entries`, body, {
      ...options,
      ...ANSWERS_RECORD,
      errorHandleCodes: [500],
    });
  }
}
