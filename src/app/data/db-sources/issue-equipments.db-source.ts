import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { Issue } from '@app/data/entities/issue.entity';
import type { IssueEquipment } from '@app/models/issue';
import type { Repository } from 'typeorm';
import { IssuesDbSource } from './issues.db-source';

/** The equipment of a ticket, which lies in the ticket's own row. */
@Injectable({ providedIn: 'root' })
export class IssueEquipmentsDbSource {
  private readonly sql = inject(SqlService);
  private readonly issuesDbSource = inject(IssuesDbSource);

  async getIssueEquipments(number: number): Promise<IssueEquipment[]> {
    const issues = await this.issues();
    const issue = await issues.findOne({
      select: { equipments: true },
      where: { sequential_id: number },
    });
    return issue?.equipments ?? [];
  }

  async saveEquipmentsToIssue(number: number, equipments: IssueEquipment[]): Promise<void> {
    const issues = await this.issues();
    await issues.update({ sequential_id: number }, { equipments });
  }

  private async issues(): Promise<Repository<Issue>> {
    await this.issuesDbSource.listsStored;
    return this.sql.db.getRepository(Issue);
  }
}
