import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { FastFilter } from '@app/models/fast-filter';
import type { ServerRecord } from '@app/models/reference';
import type { Outcome } from '@kit/http/outcome';

@Injectable({ providedIn: 'root' })
export class FastFiltersApiSource {
  private readonly requestService = inject(RequestService);

  getFastFilters(): Promise<BodyOrNothing<FastFilter[]>> {
    return this.requestService.get('users/fast_filters');
  }

  searchFastFiltersByContent({
    value,
    invertedValues,
  }: {
    value: ServerRecord;
    invertedValues: string[];
  }): Promise<Outcome<FastFilter[]>> {
    const body = { filter_query: value, inverted_values: invertedValues };
    return this.requestService.post('users/fast_filters/search', body, { context: { isChange: false } });
  }
}
