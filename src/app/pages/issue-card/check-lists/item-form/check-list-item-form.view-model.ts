import { inject, Injectable, signal } from '@angular/core';
import { baseOf, withOwnChanges } from '@app/core/records/own-changes';
import { serversAnswer } from '@app/core/records/reading';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import type { CheckListItem, RequiredStatus } from '@app/models/check-list-item';
import type { Outcome } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';
import {
  type CheckListItemFormValues,
  type DefaultNames,
  emptyForm,
  formOf,
  type FormParameter,
  PARAMETER_FIELDS,
  type ParameterField,
  withIdsOf,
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

  /** The statuses that a point which is not required gets for the case that it will be. */
  private preset?: RequiredStatus[];
  /** The point as it was last loaded. */
  private stored?: CheckListItemFormValues;
  /** What the agent has tried to save: the answer may have got lost. */
  private tried: CheckListItemFormValues[] = [];

  /** Keeps what the agent has entered before the answers came. */
  async setInitialValues(issueNumber: number, item?: CheckListItem): Promise<void> {
    if (item) this.values.set(this.formFor(item));
    if (this.form().required) return;
    const before = this.form().requiredToStatuses;
    this.preset = (await this.checkListItemsRepository.getCheckListFormParams(issueNumber))?.final_statuses;
    if (this.preset && this.form().requiredToStatuses === before) {
      this.change({ requiredToStatuses: this.preset });
    }
  }

  change(changes: Partial<CheckListItemFormValues>): CheckListItemFormValues {
    this.values.update((form) => ({ ...form, ...changes }));
    return this.form();
  }

  changeParameter(field: ParameterField, changes: Partial<FormParameter>): void {
    this.change({ [field]: { ...this.form()[field], ...changes } });
  }

  /** @param opened the point with which the form began. Returns nothing when its latest version can't be loaded. */
  async save(issueNumber: number, opened?: CheckListItem): Promise<Outcome | undefined> {
    if (!opened) {
      return this.checkListItemsRepository.createCheckListItem(issueNumber, this.serialized(this.form()));
    }
    const reading = await this.checkListItemsRepository.getCheckListItem(issueNumber, opened.id);
    const latest = await serversAnswer(reading);
    if (!latest) return undefined;
    this.takeOver(this.formFor(latest), this.stored ?? this.formFor(opened));
    return this.checkListItemsRepository.updateCheckListItem(
      issueNumber,
      opened.id,
      this.serialized(this.form()),
    );
  }

  /** The form sends the whole point, so it must not undo what others have changed meanwhile. */
  private takeOver(latest: CheckListItemFormValues, stored: CheckListItemFormValues): void {
    const [form, ...tried] = [this.form(), ...this.tried].map((values) => withIdsOf(latest, values));
    this.values.set(this.ownChanges(latest, baseOf(latest, stored, tried), form));
    this.stored = latest;
    this.tried = [this.form()];
  }

  private ownChanges(
    latest: CheckListItemFormValues,
    base: CheckListItemFormValues,
    form: CheckListItemFormValues,
  ): CheckListItemFormValues {
    const parts = [...PARAMETER_FIELDS, 'completionStatus'] as const;
    const changedParts = parts.map((part) => [part, withOwnChanges(latest[part], base[part], form[part])]);
    return {
      ...withOwnChanges(latest, base, form),
      ...(Object.fromEntries(changedParts) as Partial<CheckListItemFormValues>),
    };
  }

  private formFor(item: CheckListItem): CheckListItemFormValues {
    const form = formOf(item, this.names);
    return form.required || !this.preset ? form : { ...form, requiredToStatuses: this.preset };
  }

  private serialized(form: CheckListItemFormValues): object {
    return serializeCheckListItem(form, this.names);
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
