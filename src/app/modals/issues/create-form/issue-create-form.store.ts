import { inject, Injectable, signal } from '@angular/core';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import { EMPTY_FORM, type IssueCreateFormValues } from './issue-create-form-values';
import { issueCreateRequest } from './issue-create-request';

/** All that the agent has entered or the server has chosen in one open form for a new ticket. */
@Injectable()
export class IssueCreateFormStore {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly parameters = inject(FormParameters);
  private readonly latest = signal(EMPTY_FORM);

  readonly values = this.latest.asReadonly();
  /** What the kind of work asks for, with the values of the form. */
  readonly customParameters = this.parameters.list.asReadonly();

  updateValues(changes: Partial<IssueCreateFormValues>): void {
    this.latest.update((values) => ({ ...values, ...changes }));
    if (changes.customParameters) this.parameters.list.update((list) => list.map(this.withValue));
  }

  /** Names of directory values that the form knows stay known; the server's own win. */
  updateCustomParameters(list: readonly CustomParameter[]): void {
    const known = new Map(this.customParameters().map(({ code, value_names }) => [code, value_names]));
    this.parameters.list.set(
      list.map((parameter) => {
        const names = known.get(parameter.code);
        const value_names = names ? { ...names, ...(parameter.value_names ?? {}) } : parameter.value_names;
        // What can't be changed later can still be filled in now.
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
