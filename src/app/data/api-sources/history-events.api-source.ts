import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { HistoryEvent, HistoryEventAttachment } from '@app/models/history-event';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';

export interface HistoryEventsPage {
  historyEvents: HistoryEvent[];
  isLastPage: boolean;
  /** Asks for the next older page. */
  fromDate: string;
}

export type CreatedCommentAnswer = ActionAnswer<{ historyEvent?: HistoryEvent }>;

/** A ticket's history and comments. */
@Injectable({ providedIn: 'root' })
export class HistoryEventsApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);

  getHistoryEvents(ticket: number, params: object): Promise<BodyOrNothing<HistoryEventsPage>> {
    return this.requestService.get(`issues/${ticket}/history_events`, params);
  }

  /** Loads the files of an event that its page left out. */
  loadAttachments(
    ticket: number,
    event: number,
  ): Promise<BodyOrNothing<{ attachments: HistoryEventAttachment[] }>> {
    return this.requestService.get(`issues/${ticket}/history_events/${event}/attachments`);
  }

  deleteAttachment(ticket: number, event: number, attachment: number): Promise<Outcome> {
    return this.requestService.delete(`issues/${ticket}/history_events/${event}/attachments/${attachment}`, {
      isAnswer: (body) => (body as { status?: string } | null)?.status === 'success',
    });
  }

  /** The caller handles refusals itself; only a server error is reported centrally. */
  createCommentHistoryEvent(
    ticket: number,
    body: object,
    options: HttpClientRequestOptions = {},
  ): Promise<Outcome<CreatedCommentAnswer>> {
    return this.httpClientService.post(`issues/${ticket}/history_events/comments_additions`, body, {
      ...options,
      isAnswer: (body) => !!(body as CreatedCommentAnswer | null)?.historyEvent,
      errorHandleCodes: [500],
    });
  }
}
