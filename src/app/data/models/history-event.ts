import type { ServerRecord } from './reference';

/** An entry of a ticket's history. The server knows more types than the app draws. */
export interface HistoryEvent {
  id: number;
  type: string;
  content: string;
  createdAt: string;
  isPublic: boolean;
  attachmentsCount?: number;
  attachments?: ServerRecord[];
  author?: ServerRecord;
  edited?: boolean;
  sendToPartner?: boolean;
}
