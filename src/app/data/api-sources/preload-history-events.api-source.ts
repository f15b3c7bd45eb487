import { Injectable } from '@angular/core';
import type { AttachmentRecord } from '@app/models/attachment';
import type { ServerRecord } from '@app/models/reference';
import type { HttpClientResult } from '@kit/http/http-client-result';
import type { HistoryEventsPage } from './history-events.api-source';
import { PreloadApiSourceBase } from './preload.api-source.base';

@Injectable({ providedIn: 'root' })
export class PreloadHistoryEventsApiSource extends PreloadApiSourceBase {
  getHistoryEvents(ticket: number, params: object): Promise<HttpClientResult<HistoryEventsPage>> {
    return this.preload(`issues/${ticket}/history_events`, params);
  }

  loadAttachments(ticket: number, event: number): Promise<HttpClientResult<{ attachments: ServerRecord[] }>> {
    return this.preload(`issues/${ticket}/history_events/${event}/attachments`);
  }

  getAttachment(
    ownerId: number,
    ownerPath: string,
    attachment: number,
  ): Promise<HttpClientResult<AttachmentRecord>> {
    return this.preload(`${ownerPath}/${ownerId}/attachments/${attachment}/`);
  }
}
