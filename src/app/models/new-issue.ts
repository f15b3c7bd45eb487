import type { Issue } from './issue';

/** What a new ticket is made for, if anything. Of several, the first that is given counts. */
export interface NewIssueOrigin {
  /** Hands its kind of work, priority, client and parameters down. */
  parentIssue?: Issue;
  /** The internal `id`, like the next one. */
  equipmentId?: number;
  maintenanceEntityId?: number;
}
