import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EquipmentsFiltersDataModel } from '@app/core/filters/equipments-filters.data-model';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { recordNumber } from '@app/core/shared/record-number';
import { EquipmentsListRepository } from '@app/data/repositories/equipments-list.repository';
import {
  type EquipmentsListRequest,
  EquipmentsRepository,
} from '@app/data/repositories/equipments.repository';
import { FilteredListViewModel } from '@app/modals/list-filters/filtered-list.view-model';
import type { Equipment } from '@app/models/equipment';
import { isOwnedBy } from './equipment-owner';

const MIN_SEARCH_LENGTH = 2;

/** One list of equipment: of the account, or of the owner whose page binds the repository. */
@Injectable()
export class EquipmentsListViewModel extends FilteredListViewModel<Equipment> {
  private readonly filtersDataModel = inject(EquipmentsFiltersDataModel);
  private readonly equipmentsRepository = inject(EquipmentsRepository);
  private readonly repository = inject(EquipmentsListRepository);

  /** Of a client or a site the internal `id`, of a contract its number. */
  private readonly resourceId = recordNumber(inject(ActivatedRoute).snapshot.paramMap.get('id'));

  readonly staticFiltersData = this.filtersDataModel.filtersData;
  readonly getFiltersData = () => this.equipmentsRepository.getFiltersData();

  readonly list = new PagedList<Equipment>(
    async (page) => knownRows(await this.repository.getEquipments(this.request(page))),
    {
      kind: 'equipment',
      isVisible: (item) => isOwnedBy(this.filtersDataModel.resourceName, this.resourceId, item),
    },
  );

  constructor() {
    super();
    reloadWhenUnanswered(() => this.list.reload());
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
