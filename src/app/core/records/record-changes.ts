import { Injectable } from '@angular/core';
import { SessionMap } from '@app/core/session/session-map';
import type { Agreement } from '@app/models/agreement';
import type { Company } from '@app/models/company';
import type { Contact } from '@app/models/contact';
import type { Equipment } from '@app/models/equipment';
import type { Issue } from '@app/models/issue';
import type { MaintenanceEntity } from '@app/models/maintenance-entity';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import type { Warehouse } from '@app/models/warehouse';
import { filter, type Observable, Subject } from 'rxjs';

/** The kinds of records that can change on this phone. */
export interface ChangeableRecords {
  issue: Issue;
  company: Company;
  contact: Contact;
  agreement: Agreement;
  equipment: Equipment;
  maintenanceEntity: MaintenanceEntity;
  warehouse: Warehouse;
  document: MaterialAssetsDocument;
}

export type RecordKind = keyof ChangeableRecords;

/** Also parts of a ticket. The lines of its services count as one, under the ticket's number. */
export type ChangeKind = RecordKind | 'checkListItem' | 'servicesOfIssue' | 'timeEntry';

export interface RecordChange<K extends RecordKind = RecordKind> {
  kind: K;
  id: number;
  /** Missing when the record is gone. */
  record?: ChangeableRecords[K];
  /** Nothing was changed here: a card has loaded the record, perhaps with changes by others. */
  wasLoaded?: true;
}

/**
 * Remembers which records were changed on this phone, and tells every list and card that shows one. Before you ask the
 * server, take the `moment`; when the answer comes, `changedSince` tells whether it is older than a change.
 */
@Injectable({ providedIn: 'root' })
export class RecordChanges {
  private readonly changes = new Subject<RecordChange>();
  private readonly moments = new SessionMap<string, number>();
  private latest = 0;

  readonly all$ = this.changes.asObservable();

  get moment(): number {
    return this.latest;
  }

  /** The server agreed to a change and answered with the record. */
  changed<K extends RecordKind>(kind: K, record: ChangeableRecords[K]): void {
    this.publish({ kind, id: record.id, record });
  }

  /** For a change that is stored before screens hear of it, so that an older answer is not stored over it. */
  noteChange(kind: ChangeKind, id: number): void {
    this.moments.set(`${kind} ${id}`, ++this.latest);
  }

  removed(kind: RecordKind, id: number): void {
    this.publish({ kind, id });
  }

  loaded<K extends RecordKind>(kind: K, record: ChangeableRecords[K]): void {
    this.changes.next({ kind, id: record.id, record, wasLoaded: true });
  }

  changedSince(kind: ChangeKind, id: number, moment: number): boolean {
    return (this.moments.get(`${kind} ${id}`) ?? 0) > moment;
  }

  /** Leaves out the records that were changed here after the server was asked, so that the others can be stored. */
  unchangedSince<T extends { id: number }>(moment: number, kind: RecordKind, records: readonly T[]): T[] {
    return records.filter(({ id }) => !this.changedSince(kind, id, moment));
  }

  /** Tells of each changed record of the kind. `record` is missing when it was deleted. */
  of<K extends RecordKind>(kind: K): Observable<RecordChange<K>> {
    return this.changes.pipe(filter((change): change is RecordChange<K> => change.kind === kind));
  }

  private publish(change: RecordChange): void {
    this.noteChange(change.kind, change.id);
    this.changes.next(change);
  }
}
