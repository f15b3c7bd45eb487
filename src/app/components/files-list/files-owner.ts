import type { Reading } from '@app/core/records/reading';
import type { AttachmentRecord } from '@app/models/attachment';
import type { AttachmentOwner } from '@app/services/files/attachment-opener';
import type { AttachmentUpload } from '@kit/attachments/attachment-upload';

export interface FilesRights {
  canAdd: boolean;
  canDelete: boolean;
}

/** A record whose files are listed. The page that shows the list implements it. */
export interface FilesOwner {
  /** The record as the paths of its files name it. Read only when there are files. */
  readonly resource: AttachmentOwner;

  getAttachments(): Promise<Reading<readonly AttachmentRecord[]>>;

  /** Called once, when the list is on the screen. Without it files can only be read. */
  getRights?(): Promise<FilesRights | undefined> | FilesRights | undefined;

  /** Adding and deleting return whether the server agreed, and tell the agent if it refused. */
  createAttachments?(attachments: AttachmentUpload[]): Promise<boolean>;
  deleteAttachment?(attachment: AttachmentRecord): Promise<boolean>;

  /** Called after a file was added or deleted, to update other screens. */
  handleChange?(): void;

  /** Returns a text that tells the agent why the file can't be deleted. */
  reasonToKeep?(attachment: AttachmentRecord): string | undefined;
}
