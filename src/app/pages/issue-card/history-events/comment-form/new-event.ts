import type { FileInfo } from '@kit/attachments/attachment-upload';

/** A comment while it is being written. */
export interface NewEvent {
  text: string;
  isPublic: boolean;
  sendToPartner: boolean;
  publicForPartner: boolean;
  files: readonly FileInfo[];
}
