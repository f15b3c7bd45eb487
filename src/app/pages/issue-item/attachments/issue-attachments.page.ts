import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { EventsBus } from '@app/core/ui/events-bus';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import type { AttachmentRecord } from '@app/models/attachment';
import { FaFileIconPipe } from '@app/pipes/fa-file-icon.pipe';
import { FormattedDatePipe } from '@app/pipes/formatted-date.pipe';
import { AttachmentOpener } from '@app/services/files/attachment-opener';
import { AttachmentsModel } from '@app/services/files/attachments.model';
import { AttachmentsService } from '@app/services/files/attachments.service';
import { IssueModel } from '@app/services/issues/issue.model';
import { IssuesService } from '@app/services/issues/issues.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { LockIconComponent } from '@kit/icons/lock-icon.component';
import { HumanFileSizePipe } from '@kit/pipes/human-file-size.pipe';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** All files of a ticket, also those of its check list. */
@Component({
  selector: 'issue-attachments',
  imports: [
    CancelOutline24IconComponent,
    EmptyNoticeComponent,
    FaFileIconPipe,
    FormattedDatePipe,
    HumanFileSizePipe,
    IonButtons,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    LibBackButtonComponent,
    LibHeaderWrapperComponent,
    LibIconButtonComponent,
    LibPageTitleComponent,
    LoadFailedComponent,
    LockIconComponent,
    TranslatePipe,
  ],
  templateUrl: './issue-attachments.page.html',
  styleUrl: './issue-attachments.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueAttachmentsPage {
  private readonly alertService = inject(AlertService);
  private readonly attachmentOpener = inject(AttachmentOpener);
  private readonly attachmentsModel = inject(AttachmentsModel);
  private readonly attachmentsService = inject(AttachmentsService);
  private readonly eventsBus = inject(EventsBus);
  private readonly issueModel = inject(IssueModel);
  private readonly issuesService = inject(IssuesService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navService = inject(NavService);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly translate = inject(TranslateService);

  private readonly issueId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '', 10);

  /** Nothing before the first answer. */
  protected readonly attachments = signal<readonly AttachmentRecord[] | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly canDeleteAttachments = signal(false);

  constructor() {
    void this.loaderProvider.during(async () => {
      await this.getAttachments();
      const issue = await this.issueModel.getIssue(this.issueId);
      if (issue) {
        this.canDeleteAttachments.set(this.permissionsService.hasPermission('delete_attachments', issue));
      }
    });
  }

  protected async getAttachments(): Promise<void> {
    const attachments = await this.attachmentsModel.getAttachments(this.issueId, 'issues', 'Issue');
    if (attachments) this.attachments.set(attachments);
    this.hasFailed.set(!this.attachments());
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.getAttachments();
    await target.complete();
  }

  protected showAttachmentFile(attachment: AttachmentRecord): void {
    void this.attachmentOpener.showAttachmentFile({ id: this.issueId, name: 'issues' }, attachment);
  }

  protected async confirmDeletion(attachment: AttachmentRecord): Promise<void> {
    const { check_list_item_name: checkListItemName, sequential_id } = attachment;
    if (!this.networkService.hasConnection(true)) return;
    if (!checkListItemName) {
      return this.attachmentsService.confirmDeletion(() => void this.deleteAttachment(sequential_id));
    }
    await this.alertService.showCustomError(
      this.translate.instant('pages.attachments.delete-file') as string,
      this.translate.instant('pages.attachments.check-list-related-error', { checkListItemName }) as string,
    );
  }

  protected dismiss(): void {
    this.navService.back();
  }

  private async deleteAttachment(sequentialId: number): Promise<void> {
    await this.loaderProvider.during(async () => {
      if (!(await this.issuesService.deleteAttachment(this.issueId, sequentialId))) return;
      await this.getAttachments();
      this.eventsBus.publish('outdated:issue_item');
    });
  }
}
