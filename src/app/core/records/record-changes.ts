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

/** The records that are changed on this phone, each by the name of its kind. */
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

/** Also what belongs to a ticket; all lines of its services by the ticket's number. */
export type ChangeKind = RecordKind | 'checkListItem' | 'servicesOfIssue' | 'timeEntry';

export interface RecordChange<K extends RecordKind = RecordKind> {
  kind: K;
  id: number;
  /** Missing when the record is gone. */
  record?: ChangeableRecords[K];
  /** Nothing was changed here: a card has loaded the record, perhaps with what others changed. */
  wasLoaded?: true;
}

/**
 * Knows which records were changed on this phone, in which order, and tells every list and card that shows one.
 * Whoever asks the server takes the `moment` before: an answer that began earlier than a change doesn't undo it.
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

  /**
   * For a change that is stored before anybody hears of it: an answer that comes meanwhile must not be stored over it.
   */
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

  /** Those that may be stored: what was changed here after the server had been asked is newer than its answer. */
  unchangedSince<T extends { id: number }>(moment: number, kind: RecordKind, records: readonly T[]): T[] {
    return records.filter(({ id }) => !this.changedSince(kind, id, moment));
  }

  /** The new version of each record of the kind; nothing in it when the record is gone. */
  of<K extends RecordKind>(kind: K): Observable<RecordChange<K>> {
    return this.changes.pipe(filter((change): change is RecordChange<K> => change.kind === kind));
  }

  private publish(change: RecordChange): void {
    this.noteChange(change.kind, change.id);
    this.changes.next(change);
  }
}
