import type { ServerRecord } from './reference';

export type IssueEventExecutionState = 'executable' | 'completed';

/** A notification. */
export interface IssueEvent {
  id: number;
  issueId: number;
  issueSequentialId: number;
  eventType: string;
  eventMessage: string;
  read: boolean;
  executionState?: IssueEventExecutionState | null;
  createdAt: string;
  payload?: ServerRecord | null;
}

/** A ticket of the notifications feed with its latest events, newest first. */
export interface IssueWithEvents {
  id: number;
  sequentialId: number;
  title: string;
  company?: { id?: number; name: string; categoryColor?: string } | null;
  contact?: { id?: number; name: string } | null;
  equipments?: { name: string }[];
  unreadEventsCount: number;
  executableEventsCount: number;
  filteredEventsCount: number;
  events: IssueEvent[];
  /** The last page of the ticket's events that was loaded. The first page comes with the ticket. */
  currentPage?: number;
}

export interface EventsFilters {
  unread?: boolean;
  executable?: boolean;
  completed?: boolean;
}

export interface EventsCollectionPage<T> {
  data: T[];
  isLastPage: boolean;
  totalCount?: number;
}

export interface EventsCounters {
  unviewedEventsExists: boolean;
  unreadEventsCount: number;
  executableEventsCount: number;
}
