import type { Issue } from './issue';

/** The record for which a new ticket is made. When several are given, the first counts. */
export interface NewIssueOrigin {
  /** The new ticket takes over its kind of work, priority, client and parameters. */
  parentIssue?: Issue;
  /** The internal `id`, as in the next field. */
  equipmentId?: number;
  maintenanceEntityId?: number;
}
