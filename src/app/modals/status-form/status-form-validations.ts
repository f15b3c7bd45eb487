import { computed, inject, Injectable, signal } from '@angular/core';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { IssueStatus } from '@app/models/issue-status';
import type { StatusChangeErrors } from '@app/models/offline-actions/issue-status-change.async-action';
import type { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import { TranslateService } from '@ngx-translate/core';
import type { StatusFormValues } from './status-form.view-model';

/** What the way to a status asks for and shows. */
export interface StatusFormDemands {
  status: IssueStatus;
  assigneeRequired: boolean;
  timeEntryRequired: boolean;
  attachmentsRequired: boolean;
  showAssigneeWidget: boolean;
  showTimeEntryWidget: boolean;
  showAttachmentsWidget: boolean;
}

type CheckedField = Exclude<keyof StatusFormValues, 'isPublic'> | 'attachments';
type FieldErrors = Partial<Record<CheckedField, string>>;

const ERROR_DIVIDER = '\n';

/** What is wrong with an open status form, by its own rules or in the server's words. */
@Injectable()
export class StatusFormValidations {
  private readonly translate = inject(TranslateService);
  private readonly parameters = inject(FormParameters);

  private readonly demands = signal<StatusFormDemands | undefined>(undefined);
  readonly errors = signal<FieldErrors>({});
  private readonly formError = signal('');

  /** Also says what is wrong with a field that the form doesn't show. */
  readonly baseError = computed(() =>
    joined([this.formError(), ...this.hiddenFields().map((field) => this.errors()[field]), this.unlisted()]),
  );

  readonly isAnyRequiredFieldPresent = computed(() => {
    const demands = this.demands();
    return (
      !!demands &&
      (demands.assigneeRequired ||
        demands.timeEntryRequired ||
        demands.attachmentsRequired ||
        demands.status.comment_required ||
        demands.status.code === 'delayed' ||
        this.parameters.list().some(({ required }) => required))
    );
  });

  init(demands: StatusFormDemands): void {
    this.demands.set(demands);
  }

  /** Makes every check, so that all messages show together. */
  validateForm(values: StatusFormValues, queue: AsyncUploadQueue): boolean {
    this.formError.set('');
    return [
      this.validateField('delayTo', values),
      this.validateField('timeEntry', values),
      this.validateField('assigneeAndGroup', values),
      this.validateField('comment', values),
      this.parameters.validateCustomParameters(),
      this.validateAttachments(queue),
    ].every(Boolean);
  }

  validateField(field: keyof StatusFormValues, values: StatusFormValues): boolean {
    return field === 'isPublic' || this.setError(field, this.errorOf(field, values));
  }

  validateAttachments(queue: AsyncUploadQueue): boolean {
    return this.setError('attachments', this.attachmentsError(queue));
  }

  /** Shows why the server refused the change. Every message stays until its field is edited. */
  handleResponseErrors({
    base,
    validation_triggers_errors,
    custom_parameters,
    delay_to,
  }: StatusChangeErrors) {
    if (base) return this.formError.set(joined(base));
    if (validation_triggers_errors) {
      const { form_error, field_errors } = validation_triggers_errors;
      this.formError.set(joined(form_error) || joined(field_errors?.['base']));
      if (field_errors) this.showFieldErrors(field_errors);
    } else if (custom_parameters) this.parameters.errors.set(byCode(custom_parameters));
    else if (delay_to) this.setError('delayTo', joined(delay_to));
  }

  private showFieldErrors(errors: Record<string, unknown>): void {
    this.errors.set({
      assigneeAndGroup: joined(errors['assignee']) || joined(errors['assignee_id']),
      delayTo: joined(errors['delay_to']),
      timeEntry: joined(errors['time_entry']),
      comment: joined(errors['comment']),
      attachments: joined(errors['attachments']),
    });
    this.parameters.errors.set(byCode(errors['custom_parameters']));
  }

  private errorOf(field: CheckedField, values: StatusFormValues): string {
    const { status, timeEntryRequired, assigneeRequired } = this.demands()!;
    switch (field) {
      case 'comment':
        return status.comment_required && !values.comment.trim()
          ? this.text('validations.cant-be-empty')
          : '';
      case 'delayTo':
        return status.code === 'delayed' && !values.delayTo ? this.text('validations.cant-be-empty') : '';
      case 'timeEntry':
        return timeEntryRequired && !values.timeEntry
          ? this.text('modals.status-form.validations.time-entry-empty-error')
          : '';
      case 'assigneeAndGroup':
        return assigneeRequired && !values.assigneeAndGroup
          ? this.text('modals.status-form.validations.empty-assignee-error')
          : '';
      default:
        return '';
    }
  }

  private attachmentsError(queue: AsyncUploadQueue): string {
    if (!queue.isAllFilesLoaded()) {
      return this.text('modals.status-form.validations.attachments-loading-error');
    }
    const isMissing = this.demands()!.attachmentsRequired && !queue.isPresent();
    return isMissing ? this.text('modals.status-form.validations.attachments-empty-error') : '';
  }

  private setError(field: CheckedField, error: string): boolean {
    this.errors.update((errors) => ({ ...errors, [field]: error }));
    return !error;
  }

  private hiddenFields(): CheckedField[] {
    const demands = this.demands();
    if (!demands) return [];
    const isShown: Record<CheckedField, boolean> = {
      comment: true,
      delayTo: demands.status.code === 'delayed',
      timeEntry: demands.showTimeEntryWidget,
      assigneeAndGroup: demands.showAssigneeWidget,
      attachments: demands.showAttachmentsWidget,
    };
    return (Object.keys(isShown) as CheckedField[]).filter((field) => !isShown[field]);
  }

  /** The server may ask for a parameter that the form was not given. */
  private unlisted(): string {
    const codes = this.parameters.list().map(({ code }) => code);
    const others = Object.entries(this.parameters.errors()).filter(([code]) => !codes.includes(code));
    return joined(others.map(([code, error]) => `${code}: ${error}`));
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

/** Messages come as a list; a single one may come alone. */
const joined = (messages: unknown): string => [messages].flat().filter(Boolean).join(ERROR_DIVIDER);

const byCode = (errors: unknown): Record<string, string> =>
  Object.fromEntries(Object.entries(errors ?? {}).map(([code, messages]) => [code, joined(messages)]));
