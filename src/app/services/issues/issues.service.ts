import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { AttachmentRecord } from '@app/models/attachment';
import type { Issue } from '@app/models/issue';
import type { ServerRecord } from '@app/models/reference';
import type { Outcome } from '@kit/http/outcome';

/** Whose files a path names. */
export type AttachmentsResource =
  'issues' | 'companies' | 'knowledge_base/articles' | 'knowledge_base/sections';

/** The ticket's id, its latitude and longitude, and what the map writes beside them. */
export type IssueGeolocation = [issueId: number, ...position: unknown[]];

/** Requests about tickets and files. All owners are named by their number. */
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

  /** Only this answer tells where the file lies. Equipment and service aims have files as well. */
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

  /** What a partner's account tells of its client. */
  getPartnershipsClientInfo<T = ServerRecord>(issueSequentialId: number): Promise<BodyOrNothing<T>> {
    return this.requestService.get(`issues/${issueSequentialId}/clients`);
  }
}
