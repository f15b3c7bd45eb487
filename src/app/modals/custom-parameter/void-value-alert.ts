import { inject, Injectable } from '@angular/core';
import { AlertService } from '@app/core/ui/alert.service';
import { TranslateService } from '@ngx-translate/core';

/** Tells the agent that the parameter must have a value. */
@Injectable({ providedIn: 'root' })
export class VoidValueAlert {
  private readonly alertService = inject(AlertService);
  private readonly translate = inject(TranslateService);

  async show(): Promise<void> {
    await this.alertService.showCustomError(
      this.text('modals.custom-parameter.empty-parameter'),
      this.text('modals.custom-parameter.empty-parameter-restriction'),
      [this.text('date-selectbox.ok')],
    );
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
