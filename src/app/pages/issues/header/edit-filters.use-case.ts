import { inject, Injectable } from '@angular/core';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { FiltersController } from '@app/modals/filters/filters.controller';
import { FiltersResetToast } from '@app/modals/filters/filters-reset-toast.service';

/** Edits the filters of the main list. */
@Injectable({ providedIn: 'root' })
export class EditFiltersUseCase {
  private readonly filtersController = inject(FiltersController);
  private readonly filtersRepository = inject(FiltersRepository);
  private readonly filtersResetToast = inject(FiltersResetToast);

  /** Returns false when the agent went back. */
  async execute(): Promise<boolean> {
    const edited = await this.filtersController.editTicketFilters(this.filtersRepository.filters(), {
      withFavoriteFilters: true,
    });
    if (edited?.role === 'apply') this.filtersRepository.setFilters(edited.filters);
    if (edited?.role === 'clear') this.clear();
    return !!edited;
  }

  private clear(): void {
    if (!this.filtersRepository.selectedCount()) return;
    const former = this.filtersRepository.filters();
    this.filtersRepository.resetFiltersValues();
    this.filtersResetToast.show(() => this.filtersRepository.setFilters(former));
  }
}
