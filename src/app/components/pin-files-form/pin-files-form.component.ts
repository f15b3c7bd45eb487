import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { AttachmentUpload, FileInfo } from '@kit/attachments/attachment-upload';
import { LibAsyncUploadGalleryComponent } from '@kit/attachments/lib-async-upload-gallery.component';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { DocumentAddOutline24IconComponent } from '@kit/icons/document-add-outline-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The files of a form. The form owns their upload queue. */
@Component({
  selector: 'app-pin-files-form',
  imports: [
    Asterisk8IconComponent,
    DocumentAddOutline24IconComponent,
    LibAsyncUploadGalleryComponent,
    LibBadgeComponent,
    LibFieldErrorComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  template: `
    <div class="title">
      {{ label() }}
      @if (required()) {
        <asterisk-8-icon width="8" height="8" />
      }
      @if (queue().isPresent()) {
        <lib-badge data-testid="files-count">{{ queue().items.length }}</lib-badge>
      }
    </div>
    <lib-async-upload-gallery [queue]="queue()" />
    <lib-simple-button class="outline" data-testid="pin-files" (click)="openAddAttachmentModal()">
      <document-add-outline-24-icon width="24" height="24" />
      {{ 'modals.attachment.add-file' | translate }}
    </lib-simple-button>
    @if (errorText(); as text) {
      <lib-field-error [text]="text" />
    }
  `,
  styleUrl: './pin-files-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PinFilesFormComponent implements OnInit {
  private readonly modalPages = inject(ModalPages);

  readonly label = input('');
  readonly queue = input.required<AsyncUploadQueue>();
  readonly required = input(false);
  /** Files that are on the server already. */
  readonly initialAttachments = input<readonly AttachmentUpload[]>([]);
  readonly errorText = input<string | null>();
  /** For forms whose files are uploaded later, by a queued action. */
  readonly isAutoUploadDisabled = input(false);
  readonly issueSequentialId = input<number>();

  ngOnInit(): void {
    if (this.initialAttachments().length) this.queue().setInitialItems(this.initialAttachments());
  }

  protected async openAddAttachmentModal(): Promise<void> {
    const { AddAttachmentModalComponent } =
      await import('@app/modals/add-attachment/add-attachment-modal.component');
    const files = await this.modalPages.open<FileInfo[]>(AddAttachmentModalComponent, {
      issueSequentialId: this.issueSequentialId(),
    });
    if (files) this.add(files.map((fileInfo) => ({ fileInfo, description: '', is_public: true })));
  }

  private add(attachments: AttachmentUpload[]): void {
    if (this.isAutoUploadDisabled()) this.queue().pushInitialItems(attachments);
    else this.queue().pushAttachments(attachments);
  }
}
