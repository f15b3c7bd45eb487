import { inject, Injectable, signal } from '@angular/core';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FormErrors } from '@app/modals/form-parameters/form-errors';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import { IssueCreateFormPoliciesHelper } from './issue-create-form-policies.helper';
import { IssueCreateFormStore } from './issue-create-form.store';

export type IssueCreateFormSection = 'description' | 'mainAttributes' | 'customAttributes';

const DESCRIPTION_SECTION_FIELDS = [
  ...(['title', 'workType', 'priority', 'assignee', 'deadlineAt', 'description', 'files'] as const),
];
const MAIN_ATTRIBUTES_SECTION_FIELDS = ['client', 'agreement', 'maintenanceEntity', 'equipments'] as const;

type CheckedField =
  (typeof DESCRIPTION_SECTION_FIELDS)[number] | (typeof MAIN_ATTRIBUTES_SECTION_FIELDS)[number];

/** The errors of a new ticket, found by the form or by the server, and the sections in which they are. */
@Injectable()
export class IssueCreateFormValidations extends FormErrors<CheckedField> {
  private readonly policiesHelper = inject(IssueCreateFormPoliciesHelper);
  private readonly queue = inject(AsyncUploadQueue);
  private readonly store = inject(IssueCreateFormStore);
  private readonly toastsService = inject(ToastsService);

  protected readonly FIELDS = {
    title: 'title',
    work_type_id: 'workType',
    priority_id: 'priority',
    assignee_id: 'assignee',
    deadline_at: 'deadlineAt',
    description: 'description',
    attachments: 'files',
    company_id: 'client',
    agreement_id: 'agreement',
    maintenance_entity_id: 'maintenanceEntity',
    equipment_ids: 'equipments',
  } as const;
  protected override readonly DIVIDER = ', ';

  readonly accordionState = signal<Readonly<Record<IssueCreateFormSection, boolean>>>({
    description: true,
    mainAttributes: true,
    customAttributes: true,
  });

  /** Makes all checks, so that all messages are shown together. The server checks the rest. */
  validate(): boolean {
    this.reset();
    const { title, workType } = this.store.values();
    const empty = this.text('validations.cant-be-empty');
    const isFilled = [
      this.setError('title', title.trim() ? '' : empty),
      this.setError('workType', workType ? '' : empty),
      this.parameters.validateCustomParameters(),
      this.setError('files', this.queue.isAllFilesLoaded() ? '' : this.filesError('files-loading')),
    ].every(Boolean);
    this.openWrongSections();
    return isFilled;
  }

  override showRefusal(errors: unknown): void {
    super.showRefusal(errors);
    this.openWrongSections();
  }

  /** Also told in a toast, since this message stands at the end of a long form. */
  tellBaseError(): void {
    const message = this.baseError();
    if (message) void this.toastsService.showErrorToast({ message });
  }

  /** Files that are too large are named first: waiting doesn't help there. */
  showFilesState(): void {
    if (this.queue.isAnyErrorsPresent()) {
      const { length } = this.queue.items.filter(({ attachment }) => attachment.fileInfo.isTooBig);
      const reason = length > 1 ? 'too-big-multiple-files' : length ? 'too-big-single-file' : 'files-loading';
      this.setError('files', this.filesError(reason));
    } else if (this.queue.isAllFilesLoaded()) this.setError('files');
  }

  clearParameterError(code: string): void {
    this.parameters.errors.update(({ [code]: _, ...others }) => others);
  }

  toggleSection(section: IssueCreateFormSection): void {
    this.accordionState.update((state) => ({ ...state, [section]: !state[section] }));
  }

  /** A closed section shows no messages. */
  private openWrongSections(): void {
    const isAnyWrong = (fields: readonly CheckedField[]) => fields.some((field) => this.errors()[field]);
    this.accordionState.update(({ description, mainAttributes, customAttributes }) => ({
      description: description || isAnyWrong(DESCRIPTION_SECTION_FIELDS),
      mainAttributes: mainAttributes || isAnyWrong(MAIN_ATTRIBUTES_SECTION_FIELDS),
      customAttributes: customAttributes || Object.keys(this.parameters.errors()).length > 0,
    }));
  }

  protected override isShown(field: CheckedField): boolean {
    const { isClientVisible, isAgreementVisible, isMaintenanceEntityVisible, isEquipmentsVisible } =
      this.policiesHelper;
    const isVisible: Partial<Record<CheckedField, () => boolean>> = {
      client: isClientVisible,
      agreement: isAgreementVisible,
      maintenanceEntity: isMaintenanceEntityVisible,
      equipments: isEquipmentsVisible,
    };
    return isVisible[field]?.() ?? true;
  }

  private filesError(reason: string): string {
    return this.text(`modals.issue-create-form.fields.files-widget.${reason}`);
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
