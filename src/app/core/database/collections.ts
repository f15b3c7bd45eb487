import type { AttachmentRecord } from '@app/models/attachment';
import type { CheckListItem } from '@app/models/check-list-item';
import type { Company } from '@app/models/company';
import type { Employee, EmployeeGroup } from '@app/models/employee';
import type { FastFilter } from '@app/models/fast-filter';
import type { Issue } from '@app/models/issue';
import type { IssueEvent, IssueWithEvents } from '@app/models/issue-with-events';
import type { StoredMaintenanceEntity } from '@app/models/maintenance-entity';
import type { ServerRecord } from '@app/models/reference';

/** A list that the server has sent. It is remembered even when it was empty. */
export interface LoadedList {
  name: string;
  /** The number of the ticket that it belongs to. */
  ticket?: number;
  /** When a screen last asked for the list, give or take a week. */
  usedAt?: number;
}

export interface StoredSetting {
  name: string;
  value: unknown;
}

/** A received push message. */
export type StoredNotification = ServerRecord & { notId: number };

/** What each collection of the document store holds. */
export interface StoredRecords {
  issues: Issue;
  fast_filters: FastFilter;
  attachments: AttachmentRecord;
  employees: Employee;
  groups: EmployeeGroup;
  settings: StoredSetting;
  notificationsData: StoredNotification;
  companiesCollection: Company;
  maintenanceEntitiesCollection: StoredMaintenanceEntity;
  checkListItems: CheckListItem;
  issueHistoryEvents: ServerRecord;
  eventIssues: IssueWithEvents;
  events: IssueEvent;
  asyncActions: ServerRecord;
  loadedLists: LoadedList;
}

export type CollectionName = keyof StoredRecords;

export interface CollectionKeys {
  unique?: string[];
  indices?: string[];
}

/** In the order in which the collections are opened. */
export const COLLECTIONS: Record<CollectionName, CollectionKeys> = {
  issues: { unique: ['sequential_id'] },
  fast_filters: {},
  attachments: {
    unique: ['id'],
    indices: ['sequential_id', 'owner_sequential_id', 'owner_type', 'created_at'],
  },
  employees: { unique: ['id'], indices: ['name'] },
  groups: { unique: ['id'] },
  settings: { unique: ['name'] },
  notificationsData: { unique: ['notId'], indices: ['notId'] },
  companiesCollection: { unique: ['id'], indices: ['sequentialId', 'name'] },
  maintenanceEntitiesCollection: { unique: ['id', 'sequential_id'] },
  checkListItems: { unique: ['id'], indices: ['issue_sequential_id'] },
  issueHistoryEvents: { unique: ['id'], indices: ['issueSequentialId'] },
  eventIssues: { unique: ['id', 'sequentialId'] },
  events: { unique: ['id'], indices: ['issueId'] },
  asyncActions: { unique: ['id'] },
  loadedLists: { unique: ['name'] },
};

export const UNUSED_COLLECTIONS = ['comments', 'contactsCollection', 'redesignedContactsCollection'];
