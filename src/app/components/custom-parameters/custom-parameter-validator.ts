import { inject, Injectable } from '@angular/core';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { TranslateService } from '@ngx-translate/core';

/** Whether a form may be sent with a custom parameter as it is. */
@Injectable({ providedIn: 'root' })
export class CustomParameterValidator {
  private readonly translate = inject(TranslateService);

  isCustomParamValid({ required, value }: Pick<CustomParameter, 'required' | 'value'>): boolean {
    return !required || !this.isEmptyParameter(value);
  }

  /** A checkbox that is off is not empty. */
  isEmptyParameter(value: unknown): boolean {
    if (typeof value === 'boolean') return false;
    if (!value || (Array.isArray(value) && !value.length)) return true;
    return value === this.translate.instant('defaults.not-mentioned-brackets');
  }
}
