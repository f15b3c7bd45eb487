import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import type { FastFilter } from '@app/models/fast-filter';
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
