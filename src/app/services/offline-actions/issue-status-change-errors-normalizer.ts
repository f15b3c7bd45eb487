import { inject, Injectable } from '@angular/core';
import type {
  IssueStatusChangeAsyncAction,
  ValidationTriggersErrors,
} from '@app/models/offline-actions/issue-status-change.async-action';
import { TranslateService } from '@ngx-translate/core';

const ERROR_DIVIDER = '; ';

/** Puts the server's reasons for refusing a status change into one line. */
@Injectable({ providedIn: 'root' })
export class IssueStatusChangeErrorsNormalizer {
  private readonly translate = inject(TranslateService);

  normalizeError({ errors }: IssueStatusChangeAsyncAction): string | undefined {
    if (errors?.base) return joined(errors.base);
    if (errors?.delay_to) return this.fieldLine('delay_to', errors.delay_to);
    if (errors?.validation_triggers_errors) {
      return this.normalizeValidationTriggerError(errors.validation_triggers_errors);
    }
    return undefined;
  }

  normalizeValidationTriggerError({ form_error, field_errors }: ValidationTriggersErrors): string {
    const lines: string[] = [];
    for (const [field, messages] of Object.entries(field_errors ?? {})) {
      if (field === 'base') lines.unshift(joined(messages));
      else if (field === 'custom_parameters') lines.push(...parameterLines(messages));
      else lines.push(this.fieldLine(field, messages));
    }
    return [...(form_error ? [joined(form_error)] : []), ...lines].join(ERROR_DIVIDER);
  }

  private fieldLine(field: string, messages: unknown): string {
    const name = this.translate.instant(`modals.status-form.validations.trigger-fields.${field}`) as string;
    return `${name}: ${joined(messages)}`;
  }
}

const parameterLines = (messages: object): string[] =>
  Object.entries(messages).map(([code, ofCode]) => `${code}: ${joined(ofCode)}`);

/** The messages of a field come as a list, or a single one as a text. */
const joined = (messages: unknown): string => [messages].flat().join(ERROR_DIVIDER);
