import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { ToastsService } from '@app/core/ui/toasts.service';
import { TranslateService } from '@ngx-translate/core';

/** Tells that a list's filters were reset, with a button to undo that. */
@Injectable({ providedIn: 'root' })
export class FiltersResetToast {
  private readonly session = inject(SignedInSession);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  show(takeBack: () => void): void {
    const { ended } = this.session;
    const handler = () => {
      if (!ended.aborted) takeBack();
    };
    void this.toastsService.showActionCompleteToast({
      message: this.translate.instant('modals.filters.all-filters-cleaned') as string,
      buttons: [{ text: this.translate.instant('button.to-cancel') as string, handler }],
    });
  }
}
