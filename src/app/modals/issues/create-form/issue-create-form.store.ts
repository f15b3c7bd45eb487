import { inject, Injectable, signal } from '@angular/core';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import { EMPTY_FORM, type IssueCreateFormValues } from './issue-create-form-values';
import { issueCreateRequest } from './issue-create-request';

/** All values of one open form for a new ticket, entered by the agent or chosen by the server. */
@Injectable()
export class IssueCreateFormStore {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly parameters = inject(FormParameters);
  private readonly latest = signal(EMPTY_FORM);

  readonly values = this.latest.asReadonly();
  /** The parameters of the chosen kind of work, with their values. */
  readonly customParameters = this.parameters.list.asReadonly();

  updateValues(changes: Partial<IssueCreateFormValues>): void {
    this.latest.update((values) => ({ ...values, ...changes }));
    if (changes.customParameters) this.parameters.list.update((list) => list.map(this.withValue));
  }

  /** Known names of directory values are kept, unless the server sends new ones. */
  updateCustomParameters(list: readonly CustomParameter[]): void {
    const known = new Map(this.customParameters().map(({ code, value_names }) => [code, value_names]));
    this.parameters.list.set(
      list.map((parameter) => {
        const names = known.get(parameter.code);
        const value_names = names ? { ...names, ...(parameter.value_names ?? {}) } : parameter.value_names;
        // A parameter that can't be changed later can be filled in now.
        return this.withValue({ ...parameter, editable: true, value_names });
      }),
    );
  }

  updateCustomParameterValueNames(code: string, value_names: unknown): void {
    this.parameters.change(code, { value_names });
  }

  requestParams() {
    return issueCreateRequest(this.values(), this.customParameters(), (date) =>
      this.dateNormalizer.toISOString(date),
    );
  }

  private readonly withValue = (parameter: CustomParameter): CustomParameter => ({
    ...parameter,
    value: this.values().customParameters[parameter.code],
  });
}
