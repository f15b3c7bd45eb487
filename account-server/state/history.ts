import type { Account } from './account';
import type { HistoryEvent, Issue, StoredFile } from './issues';
import type { Employee } from './people';

interface Comment {
  content: string;
  isPublic: boolean;
  sendToPartner?: boolean;
  files?: StoredFile[];
}

export function addComment(account: Account, issue: Issue, author: Employee, comment: Comment): HistoryEvent {
  const event: HistoryEvent = {
    id: account.ids.next(),
    type: comment.content ? 'AddCommentEvent' : 'AddAttachmentsEvent',
    createdAt: account.time(),
    authorId: author.id,
    sendToPartner: false,
    files: [],
    ...comment,
  };
  issue.history.push(event);
  issue.files.push(...event.files);
  issue.changedAt = event.createdAt;
  return event;
}
