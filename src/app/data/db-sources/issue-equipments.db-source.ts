import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { Issue } from '@app/data/entities/issue.entity';
import type { IssueEquipment } from '@app/models/issue';
import { IssuesDbSource } from './issues.db-source';

/** The equipment of a ticket, which lies in the ticket's own row. */
@Injectable({ providedIn: 'root' })
export class IssueEquipmentsDbSource {
  private readonly sql = inject(SqlService);
  private readonly issuesDbSource = inject(IssuesDbSource);

  async getIssueEquipments(number: number): Promise<IssueEquipment[]> {
    await this.issuesDbSource.listsStored;
    const issue = await this.sql.db.getRepository(Issue).findOne({
      select: { equipments: true },
      where: { sequential_id: number },
    });
    return issue?.equipments ?? [];
  }

  saveEquipmentsToIssue(number: number, equipments: IssueEquipment[]): Promise<void> {
    return this.issuesDbSource.updateIssue(number, { equipments });
  }
}
