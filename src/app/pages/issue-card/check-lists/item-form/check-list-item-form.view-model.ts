import { inject, Injectable, signal } from '@angular/core';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import type { CheckListItem } from '@app/models/check-list-item';
import type { Outcome } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';
import {
  type CheckListItemFormValues,
  type DefaultNames,
  emptyForm,
  formOf,
  type FormParameter,
  type ParameterField,
} from './check-list-item-form-values';
import { serializeCheckListItem } from './check-list-item.serializer';

/** The values of one open form for a point. */
@Injectable()
export class CheckListItemFormViewModel {
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);
  private readonly translate = inject(TranslateService);

  readonly names = this.defaultNames();
  private readonly values = signal(emptyForm(this.names));
  readonly form = this.values.asReadonly();

  /** Keeps what the agent has entered before the answers came. */
  async setInitialValues(issueNumber: number, item?: CheckListItem): Promise<void> {
    if (item) this.values.set(formOf(item, this.names));
    if (this.form().required) return;
    const before = this.form().requiredToStatuses;
    const preset = (await this.checkListItemsRepository.getCheckListFormParams(issueNumber))?.final_statuses;
    if (preset && this.form().requiredToStatuses === before) this.change({ requiredToStatuses: preset });
  }

  change(changes: Partial<CheckListItemFormValues>): CheckListItemFormValues {
    this.values.update((form) => ({ ...form, ...changes }));
    return this.form();
  }

  changeParameter(field: ParameterField, changes: Partial<FormParameter>): void {
    this.change({ [field]: { ...this.form()[field], ...changes } });
  }

  save(issueNumber: number, itemId?: number): Promise<Outcome> {
    const body = serializeCheckListItem(this.form(), this.names);
    return itemId
      ? this.checkListItemsRepository.updateCheckListItem(issueNumber, itemId, body)
      : this.checkListItemsRepository.createCheckListItem(issueNumber, body);
  }

  private defaultNames(): DefaultNames {
    const text = (key: string) => this.translate.instant(`modals.check-list-item-form.${key}`) as string;
    return {
      parameters: {
        text: text('text.label'),
        files: text('file.label'),
        string: text('string.label'),
        quantity: text('quantity.label'),
      },
      successLabel: text('completion-status.default-success-label'),
      failureLabel: text('completion-status.default-failure-label'),
    };
  }
}
