import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FilesListComponent } from '@app/components/files-list/files-list.component';
import type { FilesOwner, FilesRights } from '@app/components/files-list/files-owner';
import { EventsBus } from '@app/core/ui/events-bus';
import type { Reading } from '@app/core/records/reading';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import type { AttachmentRecord } from '@app/models/attachment';
import { AttachmentsModel } from '@app/services/files/attachments.model';
import { IssueModel } from '@app/services/issues/issue.model';
import { IssuesService } from '@app/services/issues/issues.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { isGone } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';

/** All files of a ticket, also those of its check list. New files come with comments. */
@Component({
  selector: 'issue-attachments',
  imports: [FilesListComponent],
  template: `<app-files-list [owner]="this" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueAttachmentsPage implements FilesOwner {
  private readonly attachmentsModel = inject(AttachmentsModel);
  private readonly eventsBus = inject(EventsBus);
  private readonly historyEventsRepository = inject(HistoryEventsRepository);
  private readonly issueModel = inject(IssueModel);
  private readonly issuesService = inject(IssuesService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly translate = inject(TranslateService);

  readonly resource = { id: injectRouteNumber(), name: 'issues' } as const;
  /** Asked for together with the files: the overlay covers them until it is known who may delete them. */
  private openedIssue? = this.issueModel.getIssue(this.resource.id);

  getAttachments(): Promise<Reading<AttachmentRecord[]>> {
    return this.attachmentsModel.getAttachments(this.resource.id, this.resource.name, 'Issue');
  }

  async getRights(): Promise<FilesRights | undefined> {
    const issue = await (this.openedIssue ?? this.issueModel.getIssue(this.resource.id));
    // After a failure the next try asks again.
    this.openedIssue = undefined;
    return (
      issue && {
        canAdd: false,
        canDelete: this.permissionsService.hasPermission('delete_attachments', issue),
      }
    );
  }

  /** Also takes the file out of the conversation, from which this page was opened. */
  async deleteAttachment({ id, sequential_id }: AttachmentRecord): Promise<boolean> {
    if (!isGone(await this.issuesService.deleteAttachment(this.resource.id, sequential_id))) return false;
    await this.historyEventsRepository.takeOutAttachment(this.resource.id, id);
    return true;
  }

  handleChange(): void {
    this.eventsBus.publish('outdated:issue_item');
  }

  reasonToKeep({ check_list_item_name: checkListItemName }: AttachmentRecord): string | undefined {
    const key = 'pages.attachments.check-list-related-error';
    return checkListItemName ? (this.translate.instant(key, { checkListItemName }) as string) : undefined;
  }
}
