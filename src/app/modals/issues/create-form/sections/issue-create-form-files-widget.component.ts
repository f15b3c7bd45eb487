import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FileSourcesComponent } from '@app/modals/add-attachment/file-sources.component';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { LibAsyncUploadGalleryComponent } from '@kit/attachments/lib-async-upload-gallery.component';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibToggleComponent } from '@kit/fields/lib-toggle.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCreateFormViewModel } from '../issue-create-form.view-model';

/** The files of a new ticket. They are uploaded while the agent fills in the form. */
@Component({
  selector: 'app-issue-create-form-files-widget',
  imports: [
    FileSourcesComponent,
    LibAsyncUploadGalleryComponent,
    LibFieldErrorComponent,
    LibInputFieldComponent,
    LibToggleComponent,
    TranslatePipe,
  ],
  template: `
    @let texts = 'modals.issue-create-form.fields.files-widget.';
    <div class="title">{{ texts + 'title' | translate }}</div>
    @if (queue.isPresent()) {
      <lib-toggle
        data-testid="files-public"
        [label]="texts + 'is-public' | translate"
        [checked]="values().filesIsPublic"
        (toggle)="store.updateValues({ filesIsPublic: $event })"
      />
      <lib-input-field
        class="comment"
        data-testid="files-comment"
        inputType="textarea"
        enterKeyHint="done"
        [title]="texts + 'comment' | translate"
        [value]="values().filesComment"
        (valueChange)="store.updateValues({ filesComment: $event })"
      />
    }
    <lib-async-upload-gallery [queue]="queue" />
    <app-file-sources
      [takePhotoText]="texts + 'photo' | translate"
      [chooseText]="texts + 'file' | translate"
      (added)="add($event)"
    />
    @if (validations.errors().files; as error) {
      <lib-field-error data-testid="files-error" [text]="error" />
    }
  `,
  styleUrl: './files-widget.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCreateFormFilesWidgetComponent {
  private readonly vm = inject(IssueCreateFormViewModel);
  protected readonly queue = inject(AsyncUploadQueue);
  protected readonly store = this.vm.store;
  protected readonly validations = this.vm.validations;
  protected readonly values = this.store.values;

  constructor() {
    this.queue.update.pipe(takeUntilDestroyed()).subscribe(() => this.handleQueueChange());
  }

  /** The files' comment is sent together with the ticket. */
  protected add(files: readonly FileInfo[]): void {
    if (files.length) this.queue.unshiftAttachments(files.map((fileInfo) => ({ fileInfo })));
  }

  private handleQueueChange(): void {
    this.validations.showFilesState();
    if (!this.queue.isAllFilesLoaded()) return;
    const ids = this.queue.items.flatMap(({ id }) => id ?? []);
    this.store.updateValues({ tempAttachmentsIds: ids });
  }
}
