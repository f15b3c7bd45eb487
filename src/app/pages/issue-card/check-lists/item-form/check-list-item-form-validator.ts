import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { CheckListItemFormValues } from './check-list-item-form-values';

type Check = 'name' | 'required' | 'executionTime';

/** The errors of one open form for a point. */
@Injectable()
export class CheckListItemFormValidator {
  readonly MAX_HOURS = 10 ** 10;
  readonly MAX_MINUTES = 59;

  private readonly translate = inject(TranslateService);
  private readonly messages = signal<Partial<Record<Check, string | null>>>({});

  readonly errors = this.messages.asReadonly();

  /** Checks all fields, so that all messages are shown together. */
  isFormValid(form: CheckListItemFormValues): boolean {
    const checks = [
      this.isNameValid(form),
      this.isRequiredStatusesValid(form),
      this.isExecutionTimeValid(form),
    ];
    return checks.every(Boolean);
  }

  isNameValid({ name }: CheckListItemFormValues): boolean {
    return this.setError('name', name.trim() ? null : 'validations.cant-be-empty');
  }

  isRequiredStatusesValid(form: CheckListItemFormValues): boolean {
    const isMissing = form.required && !form.requiredFromStatuses.length && !form.requiredToStatuses.length;
    return this.setError(
      'required',
      isMissing ? 'modals.check-list-item-form.errors.restricted-statuses-required' : null,
    );
  }

  isExecutionTimeValid({ plannedExecutionInHours: time }: CheckListItemFormValues): boolean {
    const { isEnabled, hours = 0, minutes = 0 } = time;
    return this.setError('executionTime', isEnabled ? this.timeError(hours, minutes) : null);
  }

  private timeError(hours: number, minutes: number): string | null {
    if (hours > this.MAX_HOURS || minutes > this.MAX_MINUTES) return 'validations.big-parameter';
    if (hours < 0 || minutes < 0) return 'validations.small-parameter';
    return hours || minutes ? null : 'validations.wrong-parameter';
  }

  private setError(check: Check, key: string | null): boolean {
    const message = key && (this.translate.instant(key) as string);
    this.messages.update((messages) => ({ ...messages, [check]: message }));
    return !key;
  }
}
