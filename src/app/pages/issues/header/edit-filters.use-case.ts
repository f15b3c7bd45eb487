import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { FiltersController } from '@app/modals/filters/filters.controller';
import { TranslateService } from '@ngx-translate/core';

/** Lets the agent filter the main list of tickets. */
@Injectable({ providedIn: 'root' })
export class EditFiltersUseCase {
  private readonly filtersController = inject(FiltersController);
  private readonly filtersRepository = inject(FiltersRepository);
  private readonly session = inject(SignedInSession);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  /** False when the agent went back. */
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
    const { mark } = this.session;
    this.filtersRepository.resetFiltersValues();
    const takeBack = () => {
      if (this.session.holds(mark)) this.filtersRepository.setFilters(former);
    };
    void this.toastsService.showActionCompleteToast({
      message: this.translate.instant('modals.filters.all-filters-cleaned') as string,
      buttons: [{ text: this.translate.instant('button.to-cancel') as string, handler: takeBack }],
    });
  }
}
