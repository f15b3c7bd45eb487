import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { TimeEntry } from '@app/models/time-entry';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';

@Injectable({ providedIn: 'root' })
export class TimeEntriesApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);

  getIssueTimeEntries(ticket: number): Promise<BodyOrNothing<TimeEntry[]>> {
    return this.requestService.get(`issues/${ticket}/time_entries`);
  }

  /** The caller handles every refusal itself; only a broken server is reported centrally. */
  createIssueTimeEntry(
    ticket: number,
    body: object,
    options: HttpClientRequestOptions = {},
  ): Promise<HttpClientResult<TimeEntry | { errors: unknown } | { alreadyExecuted: boolean }>> {
    return this.httpClientService.post(`issues/${ticket}/time_entries`, body, {
      ...options,
      errorHandleCodes: [500],
    });
  }
}
