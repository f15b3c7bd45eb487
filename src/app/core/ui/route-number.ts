import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { recordNumber } from '@app/core/shared/record-number';

/** An internal `id` that the caller of a page hands over beside the address. */
export function injectQueryId(parameter: string): number | undefined {
  return recordNumber(inject(ActivatedRoute).snapshot.queryParamMap.get(parameter));
}

/** The number that the page's address gives its record; not a number when it gives none. */
export function injectRouteNumber(parameter = 'id'): number {
  return recordNumber(inject(ActivatedRoute).snapshot.paramMap.get(parameter)) ?? Number.NaN;
}
