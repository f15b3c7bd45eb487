import { DOCUMENT, inject, Injectable } from '@angular/core';
import { ToastsService } from '@app/core/ui/toasts.service';
import { TranslateService } from '@ngx-translate/core';

const ID = 'filter-cleaned';

/** Tells that a filter was emptied, with a button to undo that. */
@Injectable({ providedIn: 'root' })
export class ResetFilterValueToastService {
  private readonly document = inject(DOCUMENT);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  async showResetValueToast(handlers: { onCancel: () => void }): Promise<void> {
    await this.toastsService.showActionCompleteToast({
      htmlAttributes: { id: ID },
      message: this.text('modals.filters.filter-cleaned'),
      buttons: [{ text: this.text('button.to-cancel'), handler: () => handlers.onCancel() }],
    });
  }

  /** Call it when the filter can no longer be restored. */
  hide(): void {
    void this.document.querySelector<HTMLIonToastElement>(`#${ID}`)?.dismiss();
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
