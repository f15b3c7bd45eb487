import { moment } from '@kit/dates/moment';
import { AsyncActionBase, AsyncActionType } from './async-action.base';
import type { QueuedCommentFile, QueuedHistoryEventAttachment } from './queued-action-file';

export interface QueuedCommentAuthor {
  id: number;
  sequentialId: number;
  fullName: string;
  type: 'Employee';
  isCurrentUser: true;
}

export interface CommentInput {
  /** HTML. */
  content: string;
  isPublic: boolean;
  sendToPartner: boolean;
  publicForPartner: boolean;
  issueSequentialId: number;
  issueTitle: string;
  files: QueuedCommentFile[];
  author: QueuedCommentAuthor;
}

/** A waiting comment in the form of a history event. */
export interface QueuedHistoryEvent {
  /** The `id` of the action. */
  id: string;
  type: 'AddCommentEvent';
  attachmentsCount: number;
  attachments: QueuedHistoryEventAttachment[];
  author: QueuedCommentAuthor;
  content: string;
  createdAt: string;
  issueSequentialId: number;
  isPublic: boolean;
  edited: false;
  sendToPartner: boolean;
}

export class CommentCreateAsyncAction extends AsyncActionBase implements CommentInput {
  readonly type = AsyncActionType.COMMENT_CREATE;

  content!: string;
  isPublic!: boolean;
  sendToPartner!: boolean;
  publicForPartner!: boolean;
  files!: QueuedCommentFile[];
  author!: QueuedCommentAuthor;

  get historyEvent(): QueuedHistoryEvent {
    return {
      id: this.id,
      type: 'AddCommentEvent',
      attachmentsCount: this.files.length,
      attachments: this.files.map(({ historyEventAttachment }) => historyEventAttachment),
      author: this.author,
      content: this.content,
      createdAt: moment(this.createdAt).format(),
      issueSequentialId: this.issueSequentialId,
      isPublic: this.isPublic,
      edited: false,
      sendToPartner: this.sendToPartner,
    };
  }

  initializeFromComment(input: CommentInput): this {
    this.initDefaults();
    return Object.assign(this, input);
  }
}
