import { inject, Injectable } from '@angular/core';
import { saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { StatusTransitionForm } from '@app/data/entities/status-transition-form.entity';
import type { StatusTransitionForm as StatusTransitionFormRecord } from '@app/models/status-transition-form';
import { objectWith } from './json-conditions';

@Injectable({ providedIn: 'root' })
export class StatusTransitionFormsDbSource {
  private readonly sql = inject(SqlService);

  getAllTransitionForms(): Promise<StatusTransitionForm[]> {
    return this.forms.find();
  }

  getIssueTransitionForms(number: number): Promise<StatusTransitionForm[]> {
    return this.forms.findBy({ issueSequentialId: number });
  }

  async getTransitionForm(number: number, statusNumber: number): Promise<StatusTransitionForm | undefined> {
    const status = objectWith('sequentialId', statusNumber);
    return (await this.forms.findOneBy({ issueSequentialId: number, status })) ?? undefined;
  }

  /** Replaces all forms of the ticket. */
  replaceTransitionForms(number: number, forms: readonly StatusTransitionFormRecord[]): Promise<void> {
    return this.sql.transaction((manager) =>
      saveOwnedRows(manager, StatusTransitionForm, { issueSequentialId: number }, forms),
    );
  }

  private get forms() {
    return this.sql.db.getRepository(StatusTransitionForm);
  }
}
