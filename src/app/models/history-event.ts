export interface HistoryEventAuthor {
  id: number;
  fullName: string;
  avatarUrl?: string | null;
  /** "Employee" is an agent of the account. */
  type: string;
  isCurrentUser: boolean;
  /** The account that the author works for, when it is another one. */
  partnerName?: string | null;
  position?: string | null;
}

export interface HistoryEventAttachment {
  id: number;
  fileName: string;
  contentType: string;
  size: number;
  thumbnailUrl?: string | null;
  checkListItemName?: string | null;
}

/** An entry of a ticket's history. The server knows more types than the app draws. */
export interface HistoryEvent {
  id: number;
  type: string;
  content: string;
  createdAt: string;
  isPublic: boolean;
  attachmentsCount?: number | null;
  /** The first ones; the others come when they are asked for. */
  attachments?: HistoryEventAttachment[] | null;
  author?: HistoryEventAuthor | null;
  edited?: boolean | null;
  sendToPartner?: boolean | null;
  /** Between this event and the next older one on this phone there may be others. */
  hasGapBefore?: boolean | null;
}
