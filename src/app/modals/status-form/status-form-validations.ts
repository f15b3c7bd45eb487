import { computed, Injectable, signal } from '@angular/core';
import { FormErrors } from '@app/modals/form-parameters/form-errors';
import type { IssueStatus } from '@app/models/issue-status';
import type {
  StatusChangeErrors,
  ValidationTriggersErrors,
} from '@app/models/offline-actions/issue-status-change.async-action';
import type { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { StatusFormValues } from './status-form.view-model';

/** The fields that the form shows or requires. */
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

/** The errors of an open status form, found by the form or by the server. */
@Injectable()
export class StatusFormValidations extends FormErrors<CheckedField> {
  protected readonly FIELDS = {
    assignee: 'assigneeAndGroup',
    assignee_id: 'assigneeAndGroup',
    delay_to: 'delayTo',
    time_entry: 'timeEntry',
    comment: 'comment',
    attachments: 'attachments',
  } as const;

  private readonly demands = signal<StatusFormDemands | undefined>(undefined);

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

  /** Makes all checks, so that all messages are shown together. */
  validateForm(values: StatusFormValues, queue: AsyncUploadQueue): boolean {
    this.ownError.set('');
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

  /** Shows why the server refused the change, beginning with what concerns all of it. */
  handleResponseErrors(errors: StatusChangeErrors): void {
    const { base, validation_triggers_errors: rules, custom_parameters, delay_to } = errors;
    if (base) this.showRefusal({ base });
    else if (rules) this.showRefusal(withOneGeneralReason(rules));
    else this.showRefusal(custom_parameters ? { custom_parameters } : { delay_to });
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

  protected override isShown(field: CheckedField): boolean {
    const demands = this.demands();
    const isShown: Record<CheckedField, boolean | undefined> = {
      comment: true,
      delayTo: demands?.status.code === 'delayed',
      timeEntry: demands?.showTimeEntryWidget,
      assigneeAndGroup: demands?.showAssigneeWidget,
      attachments: demands?.showAttachmentsWidget,
    };
    return !!isShown[field];
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

function withOneGeneralReason({ form_error, field_errors }: ValidationTriggersErrors): object {
  return { ...field_errors, base: form_error?.length ? form_error : field_errors?.['base'] };
}
