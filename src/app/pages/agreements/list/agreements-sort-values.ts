import { inject, Injectable } from '@angular/core';
import type { SortValue } from '@app/core/shared/global-issues-sort-values';
import { TranslateService } from '@ngx-translate/core';

const ORDERS = [
  ['company-name', 'company_name asc'],
  ['company-name-reversed', 'company_name desc'],
  ['title', 'title asc'],
  ['title-reversed', 'title desc'],
  ['end-date', 'max_end_date asc'],
  ['end-date-reversed', 'max_end_date desc'],
  ['start-date', 'min_start_date asc'],
  ['start-date-reversed', 'min_start_date desc'],
] as const;

/** The orders in which contracts can be shown. */
@Injectable({ providedIn: 'root' })
export class AgreementsSortValues {
  private readonly translate = inject(TranslateService);

  get values(): SortValue[] {
    return ORDERS.map(([name, value]) => ({
      title: this.translate.instant(`pages.agreements.sort.${name}`) as string,
      value,
    }));
  }
}
