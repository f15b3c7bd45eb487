import { Injectable } from '@angular/core';
import { GlobalIssuesSortValues, type SortValue } from '@app/core/shared/global-issues-sort-values';

/** The orders that a list offers. By default these are the orders of tickets; a page can provide others. */
@Injectable({ providedIn: 'root', useExisting: GlobalIssuesSortValues })
export abstract class SortValues {
  abstract readonly values: SortValue[];
}
