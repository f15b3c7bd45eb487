import { inject, Injectable } from '@angular/core';
import { FastFiltersApiSource } from '@app/data/api-sources/fast-filters.api-source';
import { FastFiltersDbSource } from '@app/data/db-sources/fast-filters.db-source';
import type { FastFilter } from '@app/data/models/fast-filter';
import type { ServerRecord } from '@app/data/models/reference';
import type { BodyOrNothing } from '@app/services/http/request.service';
import { ServerOrLocal } from './server-or-local';

@Injectable({ providedIn: 'root' })
export class FastFiltersRepository {
  private readonly apiSource = inject(FastFiltersApiSource);
  private readonly dbSource = inject(FastFiltersDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  /** A failing server must not take the agent's filters away, so the copy answers then too. */
  async getFastFilters({ fromLocalDb = false } = {}): Promise<FastFilter[] | undefined> {
    if (fromLocalDb) return this.dbSource.getFastFilters();
    const filters = await this.serverOrLocal.call({
      apiCall: () => this.apiSource.getFastFilters(),
      saver: (answer) => this.dbSource.saveFastFilters(answer),
    });
    return filters ?? this.dbSource.getFastFilters();
  }

  searchFastFiltersByContent(filters: {
    value: ServerRecord;
    invertedValues: string[];
  }): Promise<BodyOrNothing<FastFilter[]>> {
    return this.apiSource.searchFastFiltersByContent(filters);
  }
}
