import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { RefresherComponent } from '@app/components/refresher/refresher.component';
import { StoredCopyNoticeComponent } from '@app/components/stored-copy-notice/stored-copy-notice.component';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { NetworkService } from '@app/core/network/network.service';
import { type Reading, serversAnswer } from '@app/core/records/reading';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import { ToastsService } from '@app/core/ui/toasts.service';
import type { AttachmentRecord } from '@app/models/attachment';
import { FaFileIconPipe } from '@app/pipes/fa-file-icon.pipe';
import { FormattedDatePipe } from '@app/pipes/formatted-date.pipe';
import { AttachmentOpener } from '@app/services/files/attachment-opener';
import { AttachmentsService } from '@app/services/files/attachments.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFab } from '@ionic/angular/ion-fab';
import type { AttachmentUpload } from '@kit/attachments/attachment-upload';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { AttachIconComponent } from '@kit/icons/attach-icon.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { LockIconComponent } from '@kit/icons/lock-icon.component';
import { HumanFileSizePipe } from '@kit/pipes/human-file-size.pipe';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { FilesOwner, FilesRights } from './files-owner';

/** The whole page of a record's files: `template: '<app-files-list [owner]="this" />'`. */
@Component({
  selector: 'app-files-list',
  imports: [
    Add24IconComponent,
    DeleteOutline24IconComponent,
    EmptyNoticeComponent,
    FabButtonComponent,
    FaFileIconPipe,
    FormattedDatePipe,
    HumanFileSizePipe,
    IonContent,
    IonFab,
    LibIconButtonComponent,
    LibPageHeaderComponent,
    LoadFailedComponent,
    LockIconComponent,
    RefresherComponent,
    StoredCopyNoticeComponent,
    TranslatePipe,
  ],
  host: { class: 'ion-page' },
  templateUrl: './files-list.component.html',
  styleUrl: './files-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilesListComponent implements OnInit {
  private readonly alertService = inject(AlertService);
  private readonly attachmentOpener = inject(AttachmentOpener);
  private readonly attachmentsService = inject(AttachmentsService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navService = inject(NavService);
  private readonly networkService = inject(NetworkService);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  readonly owner = input.required<FilesOwner>();

  protected readonly EMPTY_ICON = AttachIconComponent;

  /** Undefined until the first answer. */
  protected readonly attachments = signal<readonly AttachmentRecord[] | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly showsStoredCopy = signal(false);
  protected readonly rights = signal<FilesRights | undefined>(undefined);
  protected readonly reload = () => this.load();

  private latestLoad = 0;

  constructor() {
    reloadWhenUnanswered(() => this.loadAttachments());
  }

  ngOnInit(): void {
    this.open();
  }

  protected open(): void {
    void this.loaderProvider.during(() => this.load());
  }

  private async load(): Promise<void> {
    await this.loadAttachments();
    if (!this.rights()) this.rights.set(await this.owner().getRights?.());
  }

  protected showAttachmentFile(attachment: AttachmentRecord): void {
    void this.attachmentOpener.showAttachmentFile(this.owner().resource, attachment);
  }

  protected async addAttachments(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await this.attachmentsService.addAttachments((attachments) => this.send(attachments));
  }

  protected async confirmDeletion(attachment: AttachmentRecord): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const reason = this.owner().reasonToKeep?.(attachment);
    if (!reason) return this.attachmentsService.confirmDeletion(() => void this.delete(attachment));
    await this.alertService.showCustomError(
      this.translate.instant('pages.attachments.delete-file') as string,
      reason,
    );
  }

  protected dismiss(): void {
    this.navService.back();
  }

  private async loadAttachments(): Promise<boolean> {
    const load = ++this.latestLoad;
    const reading = await this.owner().getAttachments();
    this.show(load, reading);
    void reading.later?.then((value) => value && this.show(load, { value, isCopy: false }));
    return !!reading.value && !reading.isCopy;
  }

  /** Does nothing when a newer load has begun: this answer may still hold a deleted file. */
  private show(load: number, { value, isCopy }: Reading<readonly AttachmentRecord[]>): void {
    if (load !== this.latestLoad) return;
    // A refusal may come as something else than a list.
    if (Array.isArray(value)) {
      this.attachments.set(value);
      this.showsStoredCopy.set(isCopy);
    }
    this.hasFailed.set(!this.attachments());
  }

  private async send(attachments: AttachmentUpload[]): Promise<boolean> {
    try {
      return await this.change(() => this.owner().createAttachments!(attachments));
    } catch (error) {
      console.warn('A chosen file could not be read', error);
      const message = this.translate.instant('modals.add-attachments.unreadable') as string;
      await this.toastsService.showErrorToast({ message });
      return false;
    }
  }

  private delete(attachment: AttachmentRecord): Promise<boolean> {
    return this.change(async () => {
      const files = await this.serversAttachments();
      const file = files?.find(({ id }) => id === attachment.id);
      return file ? this.owner().deleteAttachment!(file) : !!files;
    });
  }

  /** The phone's copy may be old, and files that it knows only from comments lack their numbers. */
  private async serversAttachments(): Promise<readonly AttachmentRecord[] | undefined> {
    return this.showsStoredCopy() ? serversAnswer(await this.owner().getAttachments()) : this.attachments();
  }

  private change(work: () => Promise<boolean>): Promise<boolean> {
    return this.loaderProvider.during(async () => {
      const isDone = await work();
      if (isDone) {
        await this.loadAttachments();
        this.owner().handleChange?.();
      }
      return isDone;
    });
  }
}
