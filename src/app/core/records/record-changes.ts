import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { Agreement } from '@app/models/agreement';
import type { Company } from '@app/models/company';
import type { Equipment } from '@app/models/equipment';
import type { Issue } from '@app/models/issue';
import type { MaintenanceEntity } from '@app/models/maintenance-entity';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import { filter, map, type Observable, Subject } from 'rxjs';

/** The records that are changed on this phone, each by the name of its kind. */
export interface ChangeableRecords {
  issue: Issue;
  company: Company;
  agreement: Agreement;
  equipment: Equipment;
  maintenanceEntity: MaintenanceEntity;
  document: MaterialAssetsDocument;
}

export type RecordKind = keyof ChangeableRecords;

interface RecordChange {
  kind: RecordKind;
  id: number;
  /** Missing when the record is gone. */
  record?: ChangeableRecords[RecordKind];
}

/**
 * Knows which records were changed on this phone, in which order, and tells every list and card that shows one.
 * Whoever asks the server takes the `moment` before: an answer that began earlier than a change doesn't undo it.
 */
@Injectable({ providedIn: 'root' })
export class RecordChanges {
  private readonly session = inject(SignedInSession);

  private readonly changes = new Subject<RecordChange>();
  private readonly moments = new Map<string, number>();
  private knownOf = this.session.mark;
  private latest = 0;

  get moment(): number {
    return this.latest;
  }

  /** The server agreed to a change and answered with the record. */
  changed<K extends RecordKind>(kind: K, record: ChangeableRecords[K] & { id: number }): void {
    this.publish({ kind, id: record.id, record });
  }

  removed(kind: RecordKind, id: number): void {
    this.publish({ kind, id });
  }

  changedSince(kind: RecordKind, id: number, moment: number): boolean {
    this.forgetOtherAgents();
    return (this.moments.get(`${kind} ${id}`) ?? 0) > moment;
  }

  /** The new version of each record of the kind; nothing in it when the record is gone. */
  of<K extends RecordKind>(kind: K): Observable<{ id: number; record?: ChangeableRecords[K] }> {
    return this.changes.pipe(
      filter((change) => change.kind === kind),
      map(({ id, record }) => ({ id, record: record as ChangeableRecords[K] | undefined })),
    );
  }

  private publish(change: RecordChange): void {
    this.forgetOtherAgents();
    this.moments.set(`${change.kind} ${change.id}`, ++this.latest);
    this.changes.next(change);
  }

  private forgetOtherAgents(): void {
    if (this.session.holds(this.knownOf)) return;
    this.knownOf = this.session.mark;
    this.moments.clear();
  }
}
