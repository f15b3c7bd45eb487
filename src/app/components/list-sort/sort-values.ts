import { Injectable } from '@angular/core';
import { GlobalIssuesSortValues, type SortValue } from '@app/core/shared/global-issues-sort-values';

/** The orders that a list offers: those of tickets, unless its page provides others under this name. */
@Injectable({ providedIn: 'root', useExisting: GlobalIssuesSortValues })
export abstract class SortValues {
  abstract readonly values: SortValue[];
}
