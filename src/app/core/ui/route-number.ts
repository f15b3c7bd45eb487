import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { recordNumber } from '@app/core/shared/record-number';

/** The number that the page's address gives its record; not a number when it gives none. */
export function injectRouteNumber(parameter = 'id'): number {
  return recordNumber(inject(ActivatedRoute).snapshot.paramMap.get(parameter)) ?? Number.NaN;
}
