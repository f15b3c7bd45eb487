import { inject, Injectable } from '@angular/core';
import type { FastFilter } from '@app/data/models/fast-filter';
import { DbService } from '@app/services/database/db.service';
import { unmarked } from './stored-records';

@Injectable({ providedIn: 'root' })
export class FastFiltersDbSource {
  private readonly db = inject(DbService);

  getFastFilters(): FastFilter[] | undefined {
    return this.db.isLoaded ? this.db.fastFiltersCollection.find().map(unmarked) : undefined;
  }

  saveFastFilters(filters: readonly FastFilter[]): void {
    if (!this.db.isLoaded) return;
    this.db.fastFiltersCollection.removeDataOnly();
    this.db.fastFiltersCollection.insert(filters.map(unmarked));
  }
}
