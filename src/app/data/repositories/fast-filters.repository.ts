import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import { FastFiltersApiSource } from '@app/data/api-sources/fast-filters.api-source';
import { FastFiltersDbSource } from '@app/data/db-sources/fast-filters.db-source';
import type { FastFilter } from '@app/models/fast-filter';
import type { ServerRecord } from '@app/models/reference';
import { ServerOrLocal } from './server-or-local';

@Injectable({ providedIn: 'root' })
export class FastFiltersRepository {
  private readonly apiSource = inject(FastFiltersApiSource);
  private readonly dbSource = inject(FastFiltersDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  /** The phone's copy also stands in when the server fails, so that the agent keeps the filters. */
  async getFastFilters({ fromLocalDb = false } = {}): Promise<FastFilter[] | undefined> {
    if (fromLocalDb) return this.dbSource.getFastFilters();
    const filters = await this.serverOrLocal.call({
      apiCall: async () => withLists(await this.apiSource.getFastFilters()),
      saver: (answer) => this.dbSource.saveFastFilters(answer),
      fallback: () => this.dbSource.getFastFilters(),
    });
    return filters ?? this.dbSource.getFastFilters();
  }

  async searchFastFiltersByContent(filters: {
    value: ServerRecord;
    invertedValues: string[];
  }): Promise<FastFilter[] | undefined> {
    const outcome = await this.apiSource.searchFastFiltersByContent(filters);
    return outcome.kind === 'done' ? outcome.answer : undefined;
  }
}

/** The server writes null for an empty list or map. */
const withLists = (filters: BodyOrNothing<FastFilter[]>): BodyOrNothing<FastFilter[]> =>
  Array.isArray(filters)
    ? filters.map((filter) => ({
        ...filter,
        value: filter.value ?? {},
        inverted_values: filter.inverted_values ?? [],
      }))
    : filters;
