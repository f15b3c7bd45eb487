import { inject, Injectable } from '@angular/core';
import type { FilterValue } from '@app/core/filters/filter-value';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { FilterFormValues } from '@app/models/filter-data';
import type { ListFiltersInputs } from '../list-filters/list-filters-modal.component';
import type { EditedFilters } from './filters-modal.component';

/** Opens the filters of lists. All of them answer undefined when the agent went back. */
@Injectable({ providedIn: 'root' })
export class FiltersController {
  private readonly modalPages = inject(ModalPages);

  /** Of tickets. The given set stays as it is. */
  async editTicketFilters(
    filters: readonly FilterValue[],
    { withFavoriteFilters = false } = {},
  ): Promise<EditedFilters | undefined> {
    const { FiltersModal } = await import('./filters-modal.component');
    return this.modalPages.open(FiltersModal, { filters, withFavoriteFilters });
  }

  /** Of equipment and service aims: the app's own filters, and those by what the account has defined. */
  async editListFilters(inputs: ListFiltersInputs): Promise<FilterFormValues | undefined> {
    const { ListFiltersModal } = await import('../list-filters/list-filters-modal.component');
    return this.modalPages.open(ListFiltersModal, inputs);
  }
}
