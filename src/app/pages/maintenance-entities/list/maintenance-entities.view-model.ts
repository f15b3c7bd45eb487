import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { COMPANY_FILTER_DATA } from '@app/core/filters/equipments-filters.data-model';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { recordNumber } from '@app/core/shared/record-number';
import { MaintenanceEntitiesRepository } from '@app/data/repositories/maintenance-entities.repository';
import { FilteredListViewModel } from '@app/modals/list-filters/filtered-list.view-model';
import type { FilterData } from '@app/models/filter-data';
import type { MaintenanceEntityListRecord } from '@app/models/maintenance-entity';
import { TranslateService } from '@ngx-translate/core';

/** The service aims of the account, or of the company in the page's address. */
@Injectable()
export class MaintenanceEntitiesViewModel extends FilteredListViewModel<MaintenanceEntityListRecord> {
  private readonly repository = inject(MaintenanceEntitiesRepository);
  private readonly translate = inject(TranslateService);

  /** The internal `id`. */
  private readonly filterByCompanyId = recordNumber(
    inject(ActivatedRoute).snapshot.paramMap.get('resourceId'),
  );

  readonly staticFiltersData: readonly FilterData[] = [
    ...(this.filterByCompanyId ? [] : [COMPANY_FILTER_DATA]),
    this.archivedStatusFilterData(),
  ];
  readonly getFiltersData = () => this.repository.getFiltersData();

  readonly list = new PagedList<MaintenanceEntityListRecord>((page) => this.loadPage(page), {
    kind: 'maintenanceEntity',
    by: () => [this.filters(), this.searchString()],
    isNarrowed: this.isNarrowed,
    isVisible: ({ company }) => !this.filterByCompanyId || company?.id === this.filterByCompanyId,
  });

  /** Only the server can filter, so offline the rows stay. */
  override async reload(): Promise<void> {
    if (this.networkService.hasConnection(true)) await super.reload();
  }

  private async loadPage(page: number) {
    // The phone's copy has one page, and its rows can't follow filtered ones.
    if (page > 1 && !this.networkService.hasConnection(true)) return undefined;
    const { mainFilters, customParamsFilters } = this.filters();
    const text = this.searchString();
    const answer = await this.repository.getMaintenanceEntities(
      {
        page,
        mainFilters: { ...mainFilters, ...(text && { search_string: text }) },
        customParamsFilters,
      },
      this.filterByCompanyId,
    );
    return knownRows(answer);
  }

  private archivedStatusFilterData(): FilterData {
    const option = (value: string, name: string) => ({
      value,
      name: this.translate.instant(`pages.filters.filters-list.filter-options.${name}`) as string,
    });
    return {
      key: 'active_true',
      filterType: 'static-select',
      collection: [option('true', 'active'), option('false', 'archived')],
      isMainFilter: true,
    };
  }
}
