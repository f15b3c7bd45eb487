import { Injectable } from '@angular/core';
import { OwnIssuesSortValues } from '@app/core/shared/global-issues-sort-values';

@Injectable()
export class CompanyIssuesSortValues extends OwnIssuesSortValues {
  protected readonly COMMON = 'companies_for_sort asc';
}
