import { inject, Injectable, signal } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { ModalPages } from '@app/core/ui/modal-pages';
import { FormErrors } from '@app/modals/form-parameters/form-errors';
import type { TimeEntryParameterSetting } from '@app/models/account-settings';
import { TimeEntryCreateAsyncAction } from '@app/models/offline-actions/time-entry-create.async-action';
import type { TimeEntryParams } from '@app/models/time-entry-params';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import { LibDateTimePickerComponent } from '@kit/date-time/lib-date-time-picker.component';
import type { TimeInputValue } from '@kit/fields/lib-time-input.component';

const MAX_HOURS = 200;
const MAX_MINUTES = 59;

/** The values of one open time-entry form. */
@Injectable()
export class NewTimeEntryViewModel extends FormErrors<'time' | 'loggedAt'> {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly modalPages = inject(ModalPages);
  private readonly settingsModel = inject(SettingsModel);

  /** Empty, since refusals of the server come later, with the queued action. */
  protected readonly FIELDS = {};

  readonly timeValue = signal<TimeInputValue>({});
  /** ISO text with the offset of the account's zone. */
  readonly loggedAt = signal('');
  readonly comment = signal('');
  readonly customParameters = this.parameters.list.asReadonly();
  readonly customParametersErrors = this.parameters.errors.asReadonly();

  private issue = { issueSequentialId: 0, issueTitle: '' };
  private previousAsyncAction?: TimeEntryCreateAsyncAction;

  get timeEntryParams(): TimeEntryParams {
    const { hours, minutes } = this.timeValue();
    return {
      formatted_spent_time: `${hours || 0}:${minutes || 0}`,
      logged_at: this.wallClock(this.loggedAt()),
      comment: this.comment(),
      custom_parameters: Object.fromEntries(
        this.customParameters().map(({ code, value }) => [code, value ?? null]),
      ),
    };
  }

  initFromIssue(issueSequentialId: number, issueTitle: string): void {
    this.issue = { issueSequentialId, issueTitle };
    this.loggedAt.set(this.dateNormalizer.toISOString(null));
    this.parameters.list.set(this.accountParameters());
  }

  /** Shows the errors at once. */
  initFromAsyncAction(action: TimeEntryCreateAsyncAction): void {
    this.previousAsyncAction = action;
    this.issue = { issueSequentialId: action.issueSequentialId, issueTitle: action.issueTitle };
    const [hours, minutes] = action.formattedSpentTime.split(':').map((part) => Number(part) || undefined);
    this.timeValue.set({ hours, minutes });
    this.comment.set(action.comment);
    this.loggedAt.set(this.dateNormalizer.toIsoWithoutChangeTime(action.loggedAt));
    const values = new Map(action.customParameters.map(({ code, value }) => [code, value]));
    this.parameters.list.set(
      this.accountParameters().map((parameter) => ({
        ...parameter,
        value: values.get(parameter.code) ?? null,
      })),
    );
    this.validate();
  }

  /** Makes all checks, so that all messages are shown together. */
  validate(): boolean {
    return [this.validateTime(), this.parameters.validateCustomParameters(), this.validateLoggedAt()].every(
      Boolean,
    );
  }

  handleValueChange(value: TimeInputValue): void {
    this.timeValue.set(value);
    this.validateTime();
  }

  handleCommentChange(text: string): void {
    this.comment.set(text);
  }

  handleParameterChange(change: CustomParameterChange): void {
    const [[code, value]] = Object.entries(change);
    this.parameters.change(code, { value });
    if (this.customParametersErrors()[code]) this.parameters.validateCustomParameter(code);
  }

  async changeLoggedAt(): Promise<void> {
    const chosen = await this.modalPages.open<string>(LibDateTimePickerComponent, {
      pageTitle: this.text('modals.new-time-entry.loggedAt'),
      value: this.loggedAt(),
      maxDate: this.dateNormalizer.toISOString(null),
      // No presets, since the usual ones are in the future.
      presets: [],
    });
    if (!chosen) return;
    this.loggedAt.set(chosen);
    this.validateLoggedAt();
  }

  prepareAsyncAction(): TimeEntryCreateAsyncAction {
    const { formatted_spent_time, logged_at, comment } = this.timeEntryParams;
    const action = new TimeEntryCreateAsyncAction().initializeFromTimeEntry({
      ...this.issue,
      formattedSpentTime: formatted_spent_time,
      loggedAt: logged_at,
      comment,
      customParameters: this.customParameters().map(({ code, name, value, field_type }) => ({
        code,
        name,
        field_type,
        value: value ?? null,
      })),
    });
    const previous = this.previousAsyncAction;
    return previous ? action.inPlaceOf(previous) : action;
  }

  private validateTime(): boolean {
    const { hours = 0, minutes = 0 } = this.timeValue();
    const isTooBig = hours > MAX_HOURS || minutes > MAX_MINUTES;
    if (isTooBig) return this.setError('time', this.text('modals.new-time-entry.big-parameter'));
    return this.setError('time', hours > 0 || minutes > 0 ? '' : this.text('validations.wrong-parameter'));
  }

  /** Later today is allowed, since the phone's clock may be slow. */
  private validateLoggedAt(): boolean {
    const isLaterDay = this.wallClock(this.loggedAt()).slice(0, 10) > this.wallClock(null).slice(0, 10);
    return this.setError(
      'loggedAt',
      isLaterDay ? this.text('modals.new-time-entry.afterCurrentDayError') : '',
    );
  }

  private accountParameters(): CustomParameter[] {
    const settings = this.settingsModel.getSetting('time_entry_parameters') ?? [];
    return settings
      .filter(({ employeeVisibility }) => employeeVisibility.includes('time_entry_form'))
      .map(toParameter);
  }

  /** "YYYY/MM/DD HH:mm" in the account's time zone. */
  private wallClock(instant: string | null): string {
    const { date, hour, minute } = this.dateNormalizer.getDateTimeAsObject(instant);
    return `${date} ${hour}:${minute}`;
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

function toParameter(setting: TimeEntryParameterSetting): CustomParameter {
  // The account's settings don't name the directory of such a parameter, so the agent can't fill it in.
  const editable = !isDirectoryFieldType(setting.fieldType);
  return {
    code: setting.code,
    name: setting.name,
    field_type: setting.fieldType,
    field_type_values: setting.fieldTypeValues,
    required: setting.required && editable,
    value: null,
    editable,
  };
}
