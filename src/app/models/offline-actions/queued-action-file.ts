import type { FileInfo } from '@kit/attachments/attachment-upload';
import type { AsyncAction } from './async-action';

/** A file that waits with its action. */
export interface QueuedActionFile {
  /** The temporary attachment on the server, once the file is there. */
  id?: number;
  /** The local copy; null when it can't be read. */
  file: FileInfo | null;
  /** The copy's name in the app's files directory. The file's own name is that of `file`. */
  fileName: string;
  /** Its MIME type, which the copy alone doesn't tell. Earlier versions stored none. */
  contentType?: string;
}

export interface QueuedStatusFile extends QueuedActionFile {
  isPublic: boolean;
}

/** The file as the ticket's history shows it before the server has the comment. */
export interface QueuedHistoryEventAttachment {
  id?: number;
  fileName: string;
  isImage: boolean;
  isPublic: boolean;
  size: number;
  contentType: string;
  thumbnailUrl?: string;
  file?: FileInfo | null;
}

export interface QueuedCommentFile extends QueuedActionFile {
  historyEventAttachment: QueuedHistoryEventAttachment;
}

export function filesOf(action: AsyncAction): readonly QueuedActionFile[] {
  if ('attachments' in action) return action.attachments;
  return ('files' in action && action.files) || [];
}
