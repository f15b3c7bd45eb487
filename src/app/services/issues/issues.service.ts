import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { AttachmentRecord } from '@app/models/attachment';
import type { Issue } from '@app/models/issue';
import type { ServerRecord } from '@app/models/reference';
import type { Outcome } from '@kit/http/outcome';

/** The kinds of records whose files a path can name. */
export type AttachmentsResource =
  'issues' | 'companies' | 'knowledge_base/articles' | 'knowledge_base/sections';

/** The ticket's `id`, its latitude and longitude, and the text on the map. */
export type IssueGeolocation = [issueId: number, ...position: unknown[]];

/** Requests about tickets and files. Owners are named by their number. */
@Injectable({ providedIn: 'root' })
export class IssuesService {
  private readonly requestService = inject(RequestService);

  getIssue(sequentialId: number): Promise<RecordAnswer<Issue>> {
    return this.requestService.getRecord(`issues/${sequentialId}/`);
  }

  getIssuesGeolocations(params: object = {}): Promise<BodyOrNothing<IssueGeolocation[]>> {
    return this.requestService.get('issues/maps/collections', params);
  }

  getAttachments(
    ownerSequentialId: number,
    resource: AttachmentsResource,
  ): Promise<BodyOrNothing<AttachmentRecord[]>> {
    return this.requestService.get(`${resource}/${ownerSequentialId}/attachments`);
  }

  /** Only this answer has the file's address. It works for equipment and service aims too. */
  getAttachment(
    ownerSequentialId: number,
    resource: string,
    attachmentId: number,
  ): Promise<BodyOrNothing<AttachmentRecord>> {
    return this.requestService.get(`${resource}/${ownerSequentialId}/attachments/${attachmentId}/`);
  }

  deleteAttachment(issueSequentialId: number, attachmentId: number): Promise<Outcome> {
    return this.requestService.delete(`issues/${issueSequentialId}/attachments/${attachmentId}/`);
  }

  /** The client of a ticket that came from a partner. */
  getPartnershipsClientInfo<T = ServerRecord>(issueSequentialId: number): Promise<BodyOrNothing<T>> {
    return this.requestService.get(`issues/${issueSequentialId}/clients`);
  }
}
