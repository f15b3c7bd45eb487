/** Something that happened to a ticket and that one person should know of. */
export interface Notification {
  id: number;
  userId: number;
  issueId: number;
  type: string;
  message: string;
  read: boolean;
  executionState?: 'executable' | 'completed';
  createdAt: string;
  payload: Record<string, unknown>;
}
