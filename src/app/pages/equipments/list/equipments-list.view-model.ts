import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EquipmentsFiltersDataModel } from '@app/core/filters/equipments-filters.data-model';
import { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import { recordNumber } from '@app/core/shared/record-number';
import { EquipmentsListRepository } from '@app/data/repositories/equipments-list.repository';
import type { EquipmentsListRequest } from '@app/data/repositories/equipments.repository';
import type { Equipment } from '@app/models/equipment';
import type { FilterFormValues } from '@app/models/filter-data';
import { isOwnedBy } from './equipment-owner';

const MIN_SEARCH_LENGTH = 2;

/** One list of equipment: of the account, or of the owner whose page binds the repository. */
@Injectable()
export class EquipmentsListViewModel {
  private readonly filtersDataModel = inject(EquipmentsFiltersDataModel);
  private readonly networkService = inject(NetworkService);
  private readonly repository = inject(EquipmentsListRepository);

  /** Of a client or a site the internal `id`, of a contract its number. */
  private readonly resourceId = recordNumber(inject(ActivatedRoute).snapshot.paramMap.get('id'));
  private readonly searchString = signal('');

  readonly staticFiltersData = this.filtersDataModel.filtersData;
  readonly filters = signal<FilterFormValues>({ mainFilters: {}, customParamsFilters: {} });
  readonly filtersIsPresent = computed(() =>
    Object.values(this.filters()).some((values: object) => Object.keys(values).length),
  );
  readonly isNarrowed = computed(() => this.filtersIsPresent() || !!this.searchString());

  readonly list = new PagedList<Equipment>((page) => this.repository.getEquipments(this.request(page)), {
    kind: 'equipment',
    isVisible: (item) => isOwnedBy(this.filtersDataModel.resourceName, this.resourceId, item),
  });

  /** An empty text ends the search, which is possible offline too. */
  async search(text: string): Promise<void> {
    const wanted = text.trim() ? text : '';
    if (wanted && !this.networkService.hasConnection(true)) return;
    this.searchString.set(wanted);
    await this.list.reload();
  }

  async filter(filters: FilterFormValues): Promise<void> {
    this.filters.set(filters);
    await this.list.reload();
  }

  private request(page: number): EquipmentsListRequest {
    const { mainFilters, customParamsFilters } = this.filters();
    const { not_nested_equipments, ...others } = mainFilters;
    const text = this.searchString();
    return {
      page,
      ...(this.resourceId && { resourceId: this.resourceId }),
      mainFilters: {
        ...(not_nested_equipments === '1' && { not_nested_equipments }),
        ...(text.trim().length >= MIN_SEARCH_LENGTH && { search_string: text }),
        ...others,
      },
      customParamsFilters,
    };
  }
}
