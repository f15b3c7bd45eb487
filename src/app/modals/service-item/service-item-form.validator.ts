import { Injectable, signal } from '@angular/core';
import { FormErrors } from '@app/modals/form-parameters/form-errors';
import { quantityError } from '@app/services/amounts/quantity-error';

export type ServiceItemField = 'service' | 'quantity' | 'discount' | 'performer' | 'total' | 'comment';

/** For discounts and totals. */
const MONEY_PATTERN = /^-?[0-9]+(\.[0-9]{1,2})?$/;
const DISCOUNT_MAX = 100;

/** The errors of a line, found by the form or by the server. */
@Injectable()
export class ServiceItemFormValidator extends FormErrors<ServiceItemField> {
  protected readonly FIELDS = {
    service_id: 'service',
    service: 'service',
    quantity: 'quantity',
    discount: 'discount',
    performer_id: 'performer',
    performer: 'performer',
    total: 'total',
    total_nds: 'total',
    comment: 'comment',
  } as const;

  readonly canSeeServiceCost = signal(false);

  validateQuantityParameter(text: string): boolean {
    return this.judge('quantity', quantityError(text.trim()));
  }

  validateDiscountParameter(text: string): boolean {
    const isTooHigh = Number(text) > DISCOUNT_MAX;
    const error = moneyError(text) ?? (isTooHigh ? 'validations.may-be-lte' : undefined);
    return this.judge('discount', error, { value: DISCOUNT_MAX });
  }

  validateTotalParameter(text: string): boolean {
    return this.judge('total', moneyError(text));
  }

  validateServiceParameter(service: object | undefined): boolean {
    return this.judge('service', service ? undefined : 'validations.cant-be-empty');
  }

  /** Makes all checks, so that all messages are shown together. */
  validateAllParameters(line: {
    quantity: string;
    discount: string;
    total: string;
    service?: object;
  }): boolean {
    this.reset();
    return [
      this.validateServiceParameter(line.service),
      this.validateQuantityParameter(line.quantity),
      this.validateDiscountParameter(line.discount),
      this.validateTotalParameter(line.total),
    ].every(Boolean);
  }

  protected override isShown(field: ServiceItemField): boolean {
    return this.canSeeServiceCost() || (field !== 'discount' && field !== 'total');
  }

  /** Fields that the agent can't see are not checked, since the agent could not correct them. */
  private judge(field: ServiceItemField, error?: string, values?: object): boolean {
    const isWrong = error && this.isShown(field);
    return this.setError(field, isWrong ? (this.translate.instant(error, values) as string) : '');
  }
}

function moneyError(text: string): string | undefined {
  const isRight = MONEY_PATTERN.test(text.trim()) && Number.isFinite(Number(text));
  return isRight ? undefined : 'validations.wrong-parameter';
}
