import { inject, Injectable } from '@angular/core';
import { IssueEquipmentsApiSource } from '@app/data/api-sources/issue-equipments.api-source';
import { IssueEquipmentsDbSource } from '@app/data/db-sources/issue-equipments.db-source';
import type { IssueEquipment } from '@app/models/issue';
import type { Observable } from 'rxjs';
import { type Reading, ServerOrLocal } from './server-or-local';

@Injectable({ providedIn: 'root' })
export class IssueEquipmentsRepository {
  private readonly apiSource = inject(IssueEquipmentsApiSource);
  private readonly dbSource = inject(IssueEquipmentsDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getEquipments(issueNumber: number): Observable<Reading<IssueEquipment[]>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getEquipments(issueNumber),
      saver: (answer) => this.dbSource.saveEquipmentsToIssue(issueNumber, answer),
      fallback: () => this.dbSource.getIssueEquipments(issueNumber),
    });
  }
}
