import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, type OnInit } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { NewIssueOrigin } from '@app/models/new-issue';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCreateFormPoliciesHelper } from './issue-create-form-policies.helper';
import { IssueCreateFormValidations } from './issue-create-form-validations';
import { IssueCreateFormInitializer } from './issue-create-form.initializer';
import { IssueCreateFormStore } from './issue-create-form.store';
import { IssueCreateFormViewModel } from './issue-create-form.view-model';
import { RelationFieldsService } from './relation-fields.service';
import { IssueCreateFormCustomAttributesSectionComponent } from './sections/issue-create-form-custom-attributes-section.component';
import { IssueCreateFormDescriptionSectionComponent } from './sections/issue-create-form-description-section.component';
import { FormSectionComponent } from './sections/form-section.component';
import { IssueCreateFormMainAttributesSectionComponent } from './sections/issue-create-form-main-attributes-section.component';

/** The form for a new ticket. Closes with `{ issue }`, or without a result when the agent went back. */
@Component({
  selector: 'app-issue-create-form-modal',
  imports: [
    FormFrameComponent,
    FormSectionComponent,
    IssueCreateFormCustomAttributesSectionComponent,
    IssueCreateFormDescriptionSectionComponent,
    IssueCreateFormMainAttributesSectionComponent,
    LibFieldErrorComponent,
    LibRequiredFieldHintComponent,
    TranslatePipe,
  ],
  providers: [
    AsyncUploadQueue,
    FormParameters,
    IssueCreateFormInitializer,
    IssueCreateFormPoliciesHelper,
    IssueCreateFormStore,
    IssueCreateFormValidations,
    IssueCreateFormViewModel,
    RelationFieldsService,
  ],
  templateUrl: './issue-create-form-modal.component.html',
  styleUrl: './issue-create-form-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCreateFormModalComponent implements OnInit {
  private readonly formFiles = inject(FormFilesService);
  private readonly initializer = inject(IssueCreateFormInitializer);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly queue = inject(AsyncUploadQueue);
  protected readonly vm = inject(IssueCreateFormViewModel);

  readonly parentIssue = input<NewIssueOrigin['parentIssue']>();
  readonly equipmentId = input<NewIssueOrigin['equipmentId']>();
  readonly maintenanceEntityId = input<NewIssueOrigin['maintenanceEntityId']>();

  protected readonly baseError = this.vm.validations.baseError;
  protected readonly entered = () => [this.vm.store.values(), this.queue.items.map(({ hash }) => hash)];
  protected readonly send = async () => {
    const issue = await this.vm.submit();
    return issue && { issue };
  };

  constructor() {
    // Also when the phone's own back button closes the modal.
    inject(DestroyRef).onDestroy(() => {
      this.formFiles.drop(this.queue.items.map(({ attachment }) => attachment.fileInfo));
      this.queue.reset();
    });
  }

  ngOnInit(): void {
    const origin = {
      parentIssue: this.parentIssue(),
      equipmentId: this.equipmentId(),
      maintenanceEntityId: this.maintenanceEntityId(),
    };
    void this.loaderProvider.during(() => this.initializer.init(origin));
  }
}
