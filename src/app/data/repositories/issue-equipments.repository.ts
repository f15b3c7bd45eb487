import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { IssueEquipmentsApiSource } from '@app/data/api-sources/issue-equipments.api-source';
import { IssueEquipmentsDbSource } from '@app/data/db-sources/issue-equipments.db-source';
import type { IssueEquipment } from '@app/models/issue';
import { ServerOrLocal } from './server-or-local';

@Injectable({ providedIn: 'root' })
export class IssueEquipmentsRepository {
  private readonly apiSource = inject(IssueEquipmentsApiSource);
  private readonly dbSource = inject(IssueEquipmentsDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getEquipments(issueNumber: number): Promise<Reading<IssueEquipment[]>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getEquipments(issueNumber),
      saver: (answer) => this.dbSource.saveEquipmentsToIssue(issueNumber, answer),
      fallback: () => this.dbSource.getIssueEquipments(issueNumber),
    });
  }
}
