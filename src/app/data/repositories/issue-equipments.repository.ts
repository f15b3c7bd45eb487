import { inject, Injectable } from '@angular/core';
import { IssueEquipmentsApiSource } from '@app/data/api-sources/issue-equipments.api-source';
import { IssueEquipmentsDbSource } from '@app/data/db-sources/issue-equipments.db-source';
import type { IssueEquipment } from '@app/models/issue';
import { UNANSWERED_ITEMS } from '@app/models/paged';
import { ServerOrLocal } from './server-or-local';

@Injectable({ providedIn: 'root' })
export class IssueEquipmentsRepository {
  private readonly apiSource = inject(IssueEquipmentsApiSource);
  private readonly dbSource = inject(IssueEquipmentsDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  async getEquipments(issueNumber: number): Promise<IssueEquipment[]> {
    const equipments = await this.serverOrLocal.call({
      apiCall: () => this.apiSource.getEquipments(issueNumber),
      saver: (answer) => this.dbSource.saveEquipmentsToIssue(issueNumber, answer),
      fallback: () => this.dbSource.getIssueEquipments(issueNumber),
    });
    return equipments ?? UNANSWERED_ITEMS;
  }
}
