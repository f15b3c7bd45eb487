import { inject, Injectable } from '@angular/core';
import type { FilterValue } from '@app/core/filters/filter-value';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { FilterFormValues } from '@app/models/filter-data';
import type { ListFiltersInputs } from '../list-filters/list-filters-modal.component';
import type { EditedFilters } from './filters-modal.component';

/** Opens the filters of lists. Each method returns undefined when the agent went back. */
@Injectable({ providedIn: 'root' })
export class FiltersController {
  private readonly modalPages = inject(ModalPages);

  /** Edits a copy of the given ticket filters. */
  async editTicketFilters(
    filters: readonly FilterValue[],
    { withFavoriteFilters = false } = {},
  ): Promise<EditedFilters | undefined> {
    const { FiltersModal } = await import('./filters-modal.component');
    // The options of the list lie below, and would come into sight once more before they close too.
    return this.modalPages.open(FiltersModal, { filters, withFavoriteFilters }, { returnsAtOnce: true });
  }

  /** Edits filters of equipment or service aims, also those that the account has defined. */
  async editListFilters(inputs: ListFiltersInputs): Promise<FilterFormValues | undefined> {
    const { ListFiltersModal } = await import('../list-filters/list-filters-modal.component');
    return this.modalPages.open(ListFiltersModal, inputs);
  }
}
