import { Injectable } from '@angular/core';
import { OwnIssuesSortValues } from '@app/core/shared/global-issues-sort-values';

@Injectable()
export class MaintenanceEntityIssuesSortValues extends OwnIssuesSortValues {
  protected readonly COMMON = 'maintenance_entities_for_sort asc';
}
