import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Issue } from '@app/models/issue';
import type { ServerRecord } from '@app/models/reference';
import { HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD } from './change-options';

/** The transfer of a ticket to a partner. */
@Injectable({ providedIn: 'root' })
export class PartnershipsApiSource {
  private readonly httpClientService = inject(HttpClientService);
  private readonly reader = inject(ApiReader);

  newPartnership<T = ServerRecord>(ticket: number): Promise<BodyOrNothing<T>> {
    return this.reader.get(`issues/${ticket}/partnerships/new`);
  }

  sendIssueToPartner(ticket: number, body: object): Promise<Outcome<Issue>> {
    return this.httpClientService.post(`issues/${ticket}/partnerships`, body, ANSWERS_RECORD);
  }
}
