import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { replaceAll, unmarked } from '@app/core/database/stored-records';
import type { FastFilter } from '@app/models/fast-filter';

@Injectable({ providedIn: 'root' })
export class FastFiltersDbSource {
  private readonly db = inject(DbService);

  getFastFilters(): FastFilter[] | undefined {
    return this.db.isLoaded ? this.db.fastFiltersCollection.find().map(unmarked) : undefined;
  }

  saveFastFilters(filters: readonly FastFilter[]): void {
    if (this.db.isLoaded) replaceAll(this.db.fastFiltersCollection, filters);
  }
}
