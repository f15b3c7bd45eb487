import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { recordNumber } from '@app/core/shared/record-number';

/** The number at the end of the path. A title may stand before it: "resetting-the-router-3". */
export function injectLibraryNumber(): number {
  const segment = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
  return recordNumber(segment.split('-').at(-1)) ?? Number.NaN;
}
