import { inject, Injectable } from '@angular/core';
import { GlobalIssuesSortValues } from '@app/core/shared/global-issues-sort-values';

const ORDERS = ['created_at desc', 'created_at asc'];

/** The orders that the server's search supports. */
@Injectable({ providedIn: 'root' })
export class SearchIssuesSortValues {
  private readonly allValues = inject(GlobalIssuesSortValues);

  get values() {
    return this.allValues.values.filter(({ value }) => ORDERS.includes(value));
  }
}
