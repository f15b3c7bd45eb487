import { computed, DestroyRef, inject, Injectable, type OnDestroy, signal } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import { UserService } from '@app/core/settings/user.service';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { TranslateService } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { CommentDrafts } from './comment-drafts';
import { CommentSender } from './comment-sender';
import type { MentionCandidate, MentionGroup } from './mention-group';
import { lastMentionToken, openMention } from './mention-token';
import { addedSince, type NewEvent } from './new-event';

/** A file that the page's address names, with what the gallery shows of it. */
export interface InitialAttachment {
  fileInfo: Pick<FileInfo, 'name' | 'size' | 'type'> & Partial<FileInfo>;
}

/** The comment that the agent is writing on one ticket. It always goes to the queue of offline actions. */
@Injectable()
export class CommentFormViewModel implements OnDestroy {
  readonly uploadQueue = inject(AsyncUploadQueue);
  private readonly permissionsService = inject(PermissionsService);
  private readonly settingsModel = inject(SettingsModel);
  private readonly userService = inject(UserService);
  private readonly session = inject(SignedInSession);
  private readonly formFiles = inject(FormFilesService);
  private readonly drafts = inject(CommentDrafts);
  private readonly commentSender = inject(CommentSender);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  private readonly ended = this.session.ended;
  private readonly destroyRef = inject(DestroyRef);
  private issue!: Issue;
  /** Kept until the comment is stored, since the app may end at any moment. */
  private readonly sending = signal<NewEvent | undefined>(undefined);
  private galleryChanges?: Subscription;

  readonly newEvent = signal<NewEvent>({
    text: '',
    isPublic: false,
    sendToPartner: false,
    publicForPartner: false,
    files: [],
  });
  readonly permissions = signal({
    canAddComments: false,
    canAddAttachments: false,
    canAddPublicComments: false,
    canSendToPartner: false,
    canSetPublicForPartner: false,
  });
  readonly formWasActivated = signal(false);
  readonly submitBlocked = computed(
    () => !!this.sending() || !(this.newEvent().text.trim() || this.newEvent().files.length),
  );
  readonly controlsRowVisible = computed(
    () =>
      this.formWasActivated() &&
      (this.permissions().canAddPublicComments || this.permissions().canSendToPartner),
  );

  readonly isUsersListShown = signal(false);
  readonly users = signal<readonly MentionGroup[]>([]);
  readonly mentionSearchString = signal('');

  ngOnDestroy(): void {
    this.galleryChanges?.unsubscribe();
    this.uploadQueue.reset();
    this.drafts.keep(this.issue.sequential_id, this.unsent, this.ended);
  }

  init(issue: Issue, initialAttachments: readonly InitialAttachment[] = []): void {
    this.issue = issue;
    const may = (action: string) => this.permissionsService.hasPermission(action, issue);
    this.permissions.set({
      canAddComments: may('add_comments'),
      canAddAttachments: may('add_attachments'),
      canAddPublicComments: may('add_public_comments'),
      canSendToPartner: Boolean(issue.partner_issues_ids?.length),
      canSetPublicForPartner: issue.can_set_public_for_partner === true,
    });
    this.resetEvent();
    this.galleryChanges = this.uploadQueue.update.subscribe(() => this.followGallery());
    const draft = this.drafts.take(issue.sequential_id);
    if (draft) this.begin(draft);
    if (initialAttachments.length) this.addFiles(initialAttachments.map(({ fileInfo }) => whole(fileInfo)));
  }

  change(changes: Partial<NewEvent>): void {
    this.newEvent.update((event) => ({ ...event, ...changes }));
  }

  onTextChange(text: string): void {
    this.change({ text });
    if (openMention(text) === null) this.isUsersListShown.set(false);
  }

  onFocus(): void {
    this.formWasActivated.set(true);
  }

  addFiles(files: readonly FileInfo[]): void {
    this.formWasActivated.set(true);
    this.showFiles([...this.newEvent().files, ...files]);
  }

  /** Returns whether the comment is queued. What is typed meanwhile belongs to the next comment. */
  async submit(): Promise<boolean> {
    if (this.submitBlocked()) return false;
    const event = this.newEvent();
    this.sending.set(event);
    try {
      await this.commentSender.send(this.issue, event);
      if (!this.destroyRef.destroyed) this.beginNext(this.unsent);
      return true;
    } catch (error) {
      if (this.ended.aborted) return false;
      console.warn('The files of a comment could not be copied', error);
      if (this.destroyRef.destroyed) this.drafts.keep(this.issue.sequential_id, event, this.ended);
      const message = this.translate.instant(
        'pages.history-events.new-comment-form.files-not-copied',
      ) as string;
      void this.toastsService.showErrorToast({ message });
      return false;
    } finally {
      this.sending.set(undefined);
    }
  }

  /** Drops an answer that comes after the agent has typed on. */
  async searchUsers(search: string): Promise<void> {
    const groups = await this.userService.loadAtwhoData<MentionGroup[]>(this.issue.sequential_id, search);
    if (openMention(this.newEvent().text) !== search) return;
    if (groups) {
      this.users.set(groups);
      this.mentionSearchString.set(search);
    }
    this.isUsersListShown.set(Boolean(groups?.length));
  }

  /** Replaces everything after the last "@" by the chosen name. */
  onUserClick({ id }: MentionCandidate): void {
    const { text } = this.newEvent();
    const start = text.lastIndexOf(`@${lastMentionToken(text)}`);
    this.change({ text: `${text.slice(0, start)}${id} ` });
    this.isUsersListShown.set(false);
  }

  private get unsent(): NewEvent {
    const sent = this.sending();
    return sent ? addedSince(sent, this.newEvent()) : this.newEvent();
  }

  private resetEvent(): void {
    this.newEvent.set({
      text: '',
      isPublic: this.defaultPublicity(),
      sendToPartner: false,
      publicForPartner: false,
      files: [],
    });
    this.uploadQueue.reset();
    this.formWasActivated.set(false);
    this.isUsersListShown.set(false);
  }

  private defaultPublicity(): boolean {
    return (
      this.permissions().canAddPublicComments &&
      this.settingsModel.getSetting('default_comment_publicity') === true
    );
  }

  /** The gallery can remove files by itself. */
  private followGallery(): void {
    const left = this.uploadQueue.items.map(({ attachment }) => attachment.fileInfo);
    this.formFiles.drop(this.unsent.files.filter((file) => !left.includes(file)));
    this.change({ files: left });
  }

  private showFiles(files: readonly FileInfo[]): void {
    this.change({ files });
    this.uploadQueue.setInitialItems(
      files.map((fileInfo) => ({ fileInfo, description: '', is_public: true })),
    );
  }

  private beginNext({ text, files }: NewEvent): void {
    this.resetEvent();
    if (text || files.length) this.begin({ text, files });
  }

  private begin(event: Partial<NewEvent> & Pick<NewEvent, 'files'>): void {
    this.change(event);
    this.formWasActivated.set(true);
    this.showFiles(event.files);
  }
}

/** A printed form is on the server already, so there is no file on the phone. */
function whole(fileInfo: InitialAttachment['fileInfo']): FileInfo {
  return { isTooBig: false, optimizedBlob: null, previewUrl: '', fileInstance: null, ...fileInfo };
}
