import type { FileInfo } from '@kit/attachments/attachment-upload';
import type { AsyncAction } from './async-action';

/** A file of a queued action. */
export interface QueuedActionFile {
  /** The `id` of the temporary attachment, once the file is on the server. */
  id?: number;
  /** The copy on the phone; null when it can't be read. */
  file: FileInfo | null;
  /** The copy's name in the app's folder. The file's own name stands in `file`. */
  fileName: string;
  /** The MIME type, which the copy itself doesn't tell. Earlier versions didn't store it. */
  contentType?: string;
}

export interface QueuedStatusFile extends QueuedActionFile {
  isPublic: boolean;
}

/** A file of a waiting comment in the form in which the ticket's history shows files. */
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
