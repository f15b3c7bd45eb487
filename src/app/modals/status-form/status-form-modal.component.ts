import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type { DirectoryParameterChange } from '@app/components/custom-parameters/directory-parameter-change';
import { PinFilesFormComponent } from '@app/components/pin-files-form/pin-files-form.component';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { IssueStatus } from '@app/models/issue-status';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { LibToggleComponent } from '@kit/fields/lib-toggle.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { KeyboardService } from '@kit/services/keyboard.service';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { StatusFormNormalizers } from './status-form-normalizers';
import { StatusFormValidations } from './status-form-validations';
import { StatusFormViewModel, type StatusFormValues } from './status-form.view-model';
import { StatusFormAssigneeWidgetComponent } from './widgets/status-form-assignee-widget.component';
import { StatusFormDelayToWidgetComponent } from './widgets/status-form-delay-to-widget.component';
import { StatusFormTimeEntriesWidgetComponent } from './widgets/status-form-time-entries-widget.component';

/**
 * The form for changing a ticket's status. Closes with an action for the queue, or without a result when the agent goes
 * back.
 */
@Component({
  selector: 'app-status-form-modal',
  imports: [
    FormFrameComponent,
    CustomParametersListComponent,
    LibFieldErrorComponent,
    LibInputFieldComponent,
    LibRequiredFieldHintComponent,
    LibToggleComponent,
    PinFilesFormComponent,
    StatusFormAssigneeWidgetComponent,
    StatusFormDelayToWidgetComponent,
    StatusFormTimeEntriesWidgetComponent,
    TranslatePipe,
  ],
  providers: [AsyncUploadQueue, FormParameters, StatusFormValidations, StatusFormViewModel],
  templateUrl: './status-form-modal.component.html',
  styleUrl: './status-form-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusFormModalComponent implements OnInit {
  private readonly formFiles = inject(FormFilesService);
  private readonly keyboardService = inject(KeyboardService);
  private readonly openScreen = inject(OpenScreen);
  private readonly parameters = inject(FormParameters);
  private readonly statusFormNormalizers = inject(StatusFormNormalizers);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  protected readonly vm = inject(StatusFormViewModel);
  protected readonly validations = inject(StatusFormValidations);

  readonly issue = input.required<Issue>();
  readonly status = input.required<IssueStatus>();
  readonly customParameters = input<readonly CustomParameter[]>([]);
  readonly activitySource = input.required<ActivitySource>();
  readonly assigneeRequired = input(false);
  readonly timeEntryRequired = input(false);
  readonly attachmentsRequired = input(false);
  readonly showAssigneeWidget = input(false);
  readonly showTimeEntryWidget = input(false);
  readonly showAttachmentsWidget = input(false);
  /** A queued action that the agent corrects. */
  readonly asyncAction = input<IssueStatusChangeAsyncAction>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly errors = this.validations.errors;
  protected readonly customParametersErrors = this.parameters.errors.asReadonly();
  protected readonly isDelayed = computed(() => this.status().code === 'delayed');
  protected readonly entered = () => [
    this.vm.values(),
    this.vm.customParameters(),
    this.vm.queue.items.map(({ hash }) => hash),
  ];

  constructor() {
    void this.keyboardService.setAccessBarVisibility(true);
    this.vm.queue.update
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.validations.validateAttachments(this.vm.queue));
    inject(DestroyRef).onDestroy(() => {
      void this.keyboardService.setAccessBarVisibility(false);
      this.dropNewFiles();
    });
  }

  ngOnInit(): void {
    this.validations.init({
      status: this.status(),
      assigneeRequired: this.assigneeRequired(),
      timeEntryRequired: this.timeEntryRequired(),
      attachmentsRequired: this.attachmentsRequired(),
      showAssigneeWidget: this.showAssigneeWidget(),
      showTimeEntryWidget: this.showTimeEntryWidget(),
      showAttachmentsWidget: this.showAttachmentsWidget(),
    });
    const action = this.asyncAction();
    if (!action) return this.vm.initFromIssue(this.issue(), this.customParameters());
    this.vm.initFromAsyncAction(action, this.issue(), this.customParameters());
    if (action.errors) this.validations.handleResponseErrors(action.errors);
  }

  protected handleFieldUpdate<Field extends keyof StatusFormValues>(
    field: Field,
    value: StatusFormValues[Field],
  ): void {
    this.vm.change({ [field]: value });
    this.validations.validateField(field, this.vm.values());
  }

  protected handleParameterChange(change: CustomParameterChange): void {
    const [[code, value]] = Object.entries(change);
    this.changeParameter(code, { value });
  }

  protected handleDirectoryParameterChange({ code, value, valueNames }: DirectoryParameterChange): void {
    this.changeParameter(code, { value, ...(valueNames && { value_names: valueNames }) });
  }

  protected readonly send = async () => {
    if (!this.validations.validateForm(this.vm.values(), this.vm.queue)) {
      return this.tell('modals.status-form.check-form-fields');
    }
    try {
      return await this.prepareAsyncAction();
    } catch (error) {
      console.warn('The files of a status change could not be copied', error);
      return this.tell('modals.status-form.files-not-copied');
    }
  };

  private prepareAsyncAction(): Promise<IssueStatusChangeAsyncAction> {
    return this.statusFormNormalizers.actionOf(
      this.asyncAction(),
      this.issue(),
      this.status(),
      this.activitySource(),
      this.vm,
    );
  }

  private changeParameter(code: string, changes: Partial<CustomParameter>): void {
    this.parameters.change(code, changes);
    this.parameters.validateCustomParameter(code);
  }

  /** The queued action has copies of its files, so these are no longer needed. */
  private dropNewFiles(): void {
    const files = this.vm.queue.items.map(({ attachment }) => attachment.fileInfo);
    this.formFiles.drop(files.filter((file) => !this.vm.keptFiles.has(file)));
  }

  private tell(key: string): void {
    void this.toastsService.showActionCompleteToast({
      message: this.translate.instant(key) as string,
      until: this.openScreen.signal,
    });
  }
}
