import type { Reading } from '@app/core/records/reading';
import type { AttachmentRecord } from '@app/models/attachment';
import type { AttachmentOwner } from '@app/services/files/attachment-opener';
import type { AttachmentUpload } from '@kit/attachments/attachment-upload';

export interface FilesRights {
  canAdd: boolean;
  canDelete: boolean;
}

/** A record whose files are listed. The page of such a list is one. */
export interface FilesOwner {
  /** Its name in the paths of its files. Asked for only once there are files. */
  readonly resource: AttachmentOwner;

  getAttachments(): Promise<Reading<readonly AttachmentRecord[]>>;

  /** Asked for once, when the list is on the screen. Who doesn't tell has files that are only read. */
  getRights?(): Promise<FilesRights | undefined> | FilesRights | undefined;

  /** Both answer whether the server agreed; it tells the agent why not. */
  createAttachments?(attachments: AttachmentUpload[]): Promise<boolean>;
  deleteAttachment?(attachment: AttachmentRecord): Promise<boolean>;

  /** Tells the screens below that a file came or went. */
  handleChange?(): void;

  /** Why this file has to stay, for the agent. */
  reasonToKeep?(attachment: AttachmentRecord): string | undefined;
}
