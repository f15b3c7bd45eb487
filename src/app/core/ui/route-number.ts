import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { recordNumber } from '@app/core/shared/record-number';

/** An internal `id` in the query of the page's address. */
export function injectQueryId(parameter: string): number | undefined {
  return recordNumber(inject(ActivatedRoute).snapshot.queryParamMap.get(parameter));
}

/** The record's number in the page's path; `NaN` when the path has none. */
export function injectRouteNumber(parameter = 'id'): number {
  return recordNumber(inject(ActivatedRoute).snapshot.paramMap.get(parameter)) ?? Number.NaN;
}
