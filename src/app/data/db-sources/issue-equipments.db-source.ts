import { inject, Injectable } from '@angular/core';
import { Issue } from '@app/data/entities/issue.entity';
import type { IssueEquipment } from '@app/data/models/issue';
import { SqlService } from '@app/services/database/sql.service';

/** The equipment of a ticket, which lies in the ticket's own row. */
@Injectable({ providedIn: 'root' })
export class IssueEquipmentsDbSource {
  private readonly sql = inject(SqlService);

  async getIssueEquipments(number: number): Promise<IssueEquipment[]> {
    const issue = await this.issues.findOne({
      select: { equipments: true },
      where: { sequential_id: number },
    });
    return issue?.equipments ?? [];
  }

  async saveEquipmentsToIssue(number: number, equipments: IssueEquipment[]): Promise<void> {
    await this.issues.update({ sequential_id: number }, { equipments });
  }

  private get issues() {
    return this.sql.db.getRepository(Issue);
  }
}
