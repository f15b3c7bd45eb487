import { inject, Injectable, type Type } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import {
  EquipmentsFiltersDataModel,
  type EquipmentsOwnerResource,
} from '@app/core/filters/equipments-filters.data-model';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { whenCreated } from '@app/core/lists/when-created';
import { recordNumber } from '@app/core/shared/record-number';
import {
  type EquipmentsListRequest,
  EquipmentsRepository,
} from '@app/data/repositories/equipments.repository';
import {
  AgreementEquipmentsRepository,
  CompanyEquipmentsRepository,
  MaintenanceEntityEquipmentsRepository,
} from '@app/data/repositories/owner-equipments.repositories';
import { FilteredListViewModel } from '@app/modals/list-filters/filtered-list.view-model';
import type { Equipment } from '@app/models/equipment';
import { isOwnedBy } from './equipment-owner';

const MIN_SEARCH_LENGTH = 2;

const OWNERS: Record<EquipmentsOwnerResource, Type<Pick<EquipmentsRepository, 'getEquipments'>>> = {
  agreements: AgreementEquipmentsRepository,
  companies: CompanyEquipmentsRepository,
  maintenance_entities: MaintenanceEntityEquipmentsRepository,
};

/** The equipment of the account, or of the owner that the page's route names. */
@Injectable()
export class EquipmentsListViewModel extends FilteredListViewModel<Equipment> {
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly equipmentsRepository = inject(EquipmentsRepository);

  private readonly owner = this.route.data['owner'] as EquipmentsOwnerResource | undefined;
  /** The number in the path. It is the internal `id` for a company or service aim, and the number for a contract. */
  private readonly resourceId = recordNumber(this.route.paramMap.get('id'));
  private readonly repository = this.owner ? inject(OWNERS[this.owner]) : this.equipmentsRepository;

  readonly staticFiltersData = inject(EquipmentsFiltersDataModel).buildFiltersData(this.owner);
  readonly getFiltersData = () => this.equipmentsRepository.getFiltersData();

  readonly list = new PagedList<Equipment>(
    async (page) => knownRows(await this.repository.getEquipments(this.request(page))),
    {
      kind: 'equipment',
      by: () => this.request(1),
      isNarrowed: this.isNarrowed,
      isVisible: (item) => isOwnedBy(this.owner, this.resourceId, item),
    },
  );

  constructor() {
    super();
    reloadWhenUnanswered(() => this.list.refresh());
    whenCreated('equipment', () => this.list.refresh());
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
