export interface HistoryEventAuthor {
  id: number;
  fullName: string;
  avatarUrl?: string | null;
  /** "Employee" is an agent of the account. */
  type: string;
  isCurrentUser: boolean;
  /** The company of the author, when they work for a partner. */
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
  /** The first files; the others are loaded when the agent asks for them. */
  attachments?: HistoryEventAttachment[] | null;
  author?: HistoryEventAuthor | null;
  edited?: boolean | null;
  sendToPartner?: boolean | null;
  /** There may be events between this one and the next older one that the phone doesn't have. */
  hasGapBefore?: boolean | null;
}
