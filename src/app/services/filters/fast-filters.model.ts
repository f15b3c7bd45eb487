import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { FastFiltersRepository } from '@app/data/repositories/fast-filters.repository';
import type { FastFilter } from '@app/models/fast-filter';
import type { FiltersRequestValue } from '@app/models/issue-filters';

const CACHE_TIME = 300_000;

/** The sets of ticket filters that the account offers. They change rarely, so they are loaded only now and then. */
@Injectable({ providedIn: 'root' })
export class FastFiltersModel {
  private readonly repository = inject(FastFiltersRepository);
  private readonly session = inject(SignedInSession);

  private lastUpdate = 0;
  /** The session in which the filters were loaded last. */
  private updatedIn = this.session.ended;

  async getStoredFilters(): Promise<FastFilter[]> {
    return (await this.repository.getFastFilters({ fromLocalDb: true })) ?? [];
  }

  async getFastFilters(): Promise<FastFilter[]> {
    const copy = await this.getStoredFilters();
    const isExpired = this.isExpired();
    return (isExpired || !copy.length ? await this.repository.getFastFilters() : copy) ?? [];
  }

  /** Returns the sets that filter like the given one; nothing when the server gave no answer. */
  searchFastFiltersByContent({
    values,
    invertedKeys,
  }: FiltersRequestValue): Promise<FastFilter[] | undefined> {
    return this.repository.searchFastFiltersByContent({
      value: values,
      invertedValues: invertedKeys,
    });
  }

  /** Counted from the request, so that a failed one is not repeated at every opening. */
  private isExpired(): boolean {
    const isFresh = !this.updatedIn.aborted && Date.now() - this.lastUpdate <= CACHE_TIME;
    if (isFresh) return false;
    this.lastUpdate = Date.now();
    this.updatedIn = this.session.ended;
    return true;
  }
}
