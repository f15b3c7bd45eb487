import type { ServerRecord } from './reference';

/** An entry of a ticket's history. The server knows more types than the app draws. */
export interface HistoryEvent {
  id: number;
  type: string;
  content: string;
  createdAt: string;
  isPublic: boolean;
  attachmentsCount?: number | null;
  attachments?: ServerRecord[] | null;
  author?: ServerRecord | null;
  edited?: boolean | null;
  sendToPartner?: boolean | null;
}
