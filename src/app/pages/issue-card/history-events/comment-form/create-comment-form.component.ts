import { ChangeDetectionStrategy, Component, inject, input, type OnInit, output } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import { AddAttachmentModalComponent } from '@app/modals/add-attachment/add-attachment-modal.component';
import type { Issue } from '@app/models/issue';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { LibAsyncUploadGalleryComponent } from '@kit/attachments/lib-async-upload-gallery.component';
import { LibAutosizableTextareaComponent } from '@kit/fields/lib-autosizable-textarea.component';
import { LibToggleComponent } from '@kit/fields/lib-toggle.component';
import { AttachIconComponent } from '@kit/icons/attach-icon.component';
import { SendPlaneIconComponent } from '@kit/icons/send-plane-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { CommentFormViewModel, type InitialAttachment } from './comment-form.view-model';
import { ListenMentionsDirective } from './listen-mentions.directive';
import { MentionsListComponent } from './mentions-list.component';

@Component({
  selector: 'app-create-form',
  imports: [
    AttachIconComponent,
    LibAsyncUploadGalleryComponent,
    LibAutosizableTextareaComponent,
    LibIconButtonComponent,
    LibToggleComponent,
    ListenMentionsDirective,
    MentionsListComponent,
    SendPlaneIconComponent,
    TranslatePipe,
  ],
  providers: [CommentFormViewModel, AsyncUploadQueue],
  templateUrl: './create-comment-form.component.html',
  styleUrl: './create-comment-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreateCommentFormComponent implements OnInit {
  protected readonly viewModel = inject(CommentFormViewModel);
  private readonly modalPages = inject(ModalPages);

  readonly issue = input.required<Issue>();
  readonly initialAttachments = input<readonly InitialAttachment[]>();
  readonly commentCreated = output();

  ngOnInit(): void {
    this.viewModel.init(this.issue(), this.initialAttachments());
  }

  protected async onSubmit(): Promise<void> {
    if (await this.viewModel.submit()) this.commentCreated.emit();
  }

  protected async chooseAttachments(): Promise<void> {
    this.viewModel.onFocus();
    const files = await this.modalPages.open<FileInfo[]>(AddAttachmentModalComponent, {
      issueSequentialId: this.issue().sequential_id,
    });
    if (files) this.viewModel.addFiles(files);
  }

  protected onUserMentioned(token: string | null): void {
    if (token === null) this.viewModel.isUsersListShown.set(false);
    else void this.viewModel.searchUsers(token);
  }

  protected togglePublicity(): void {
    this.viewModel.change({ isPublic: !this.viewModel.newEvent().isPublic });
  }

  protected togglePublicForPartner(): void {
    this.viewModel.change({ publicForPartner: !this.viewModel.newEvent().publicForPartner });
  }

  protected togglePartnerComment(): void {
    this.viewModel.change({ sendToPartner: !this.viewModel.newEvent().sendToPartner });
  }
}
