import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { recordNumber } from '@app/core/shared/record-number';

/** A path names a section or an article by its number, which may follow its title: "resetting-the-router-3". */
export function injectLibraryNumber(): number {
  const segment = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
  return recordNumber(segment.split('-').at(-1)) ?? Number.NaN;
}
