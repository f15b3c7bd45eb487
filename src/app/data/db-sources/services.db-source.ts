import { inject, Injectable } from '@angular/core';
import { replaceRows, saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { IssueService } from '@app/data/entities/issue-service.entity';
import type { IssueService as IssueServiceRecord } from '@app/models/issue-service';

/** The lines of services and materials of the tickets. */
@Injectable({ providedIn: 'root' })
export class ServicesDbSource {
  private readonly sql = inject(SqlService);

  getIssueServices(number: number): Promise<IssueService[]> {
    return this.lines.findBy({ issue_sequential_id: number });
  }

  async getIssueService(lineNumber: number): Promise<IssueService | undefined> {
    return (await this.lines.findOneBy({ sequential_id: lineNumber })) ?? undefined;
  }

  saveIssueServices(number: number, lines: readonly IssueServiceRecord[]): Promise<void> {
    return this.sql.transaction((manager) =>
      saveOwnedRows(manager, IssueService, { issue_sequential_id: number }, lines),
    );
  }

  saveIssueService(line: IssueServiceRecord): Promise<void> {
    return this.sql.transaction((manager) => replaceRows(manager, IssueService, 'sequential_id', [line]));
  }

  deleteIssueService(lineNumber: number): Promise<void> {
    return this.sql.remove(IssueService, { sequential_id: lineNumber });
  }

  clearServices(): Promise<void> {
    return this.lines.clear();
  }

  private get lines() {
    return this.sql.db.getRepository(IssueService);
  }
}
