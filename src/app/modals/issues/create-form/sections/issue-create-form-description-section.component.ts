import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { isBlankId } from '@app/core/shared/blank-id';
import { DeadlinePicker } from '@app/modals/issues/deadline.picker';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import type { AssigneeChoice } from '../assignee-choice';
import { IssueCreateFormViewModel } from '../issue-create-form.view-model';
import { IssueCreateFormAssigneeWidgetComponent } from './issue-create-form-assignee-widget.component';
import { IssueCreateFormFilesWidgetComponent } from './issue-create-form-files-widget.component';

/** The values that every ticket has. */
@Component({
  selector: 'app-issue-create-form-description-section',
  imports: [
    DotIndicatorIconComponent,
    HumanDatetimePipe,
    IssueCreateFormAssigneeWidgetComponent,
    IssueCreateFormFilesWidgetComponent,
    LibInputFieldComponent,
    LibSelectFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './issue-create-form-description-section.component.html',
  styleUrl: './section.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCreateFormDescriptionSectionComponent {
  private readonly deadlinePicker = inject(DeadlinePicker);
  private readonly pickers = inject(PickersController);
  private readonly vm = inject(IssueCreateFormViewModel);

  /** Emitted when the agent presses "done" on the keyboard. */
  readonly formSubmit = output();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly CalendarIcon = CalendarIconComponent;

  protected readonly policies = this.vm.policiesHelper;
  protected readonly store = this.vm.store;
  protected readonly values = this.store.values;
  protected readonly errors = this.vm.validations.errors;
  protected readonly assigneeAndGroup = computed((): AssigneeChoice | undefined => {
    const { assignee, group } = this.values();
    return assignee || group ? { assignee, group } : undefined;
  });

  protected handleTitleChange(title: string): void {
    this.vm.validations.setError('title');
    this.store.updateValues({ title });
  }

  protected async changeWorkType(): Promise<void> {
    const { workType, company, contact } = this.values();
    const chosen = await this.pickers.chooseWorkType({
      currentType: workType ?? { id: '' },
      companyId: company?.id,
      contactId: contact?.id,
      issueRoleAction: 'create',
      includeBlank: true,
    });
    if (!chosen) return;
    this.vm.validations.setError('workType');
    await this.vm.choose({ workType: isBlankId(chosen.id) ? undefined : chosen }, 'work_type');
  }

  protected async changePriority(): Promise<void> {
    const { priority, company, contact, workType } = this.values();
    const chosen = await this.pickers.choosePriority({
      currentPriority: priority,
      params: { companyId: company?.id, contactId: contact?.id, workTypeId: workType?.id },
    });
    if (!chosen) return;
    this.vm.validations.setError('priority');
    await this.vm.choose({ priority: chosen });
  }

  /** From now on the server no longer chooses these two. */
  protected changeAssignee(chosen: AssigneeChoice): void {
    this.vm.validations.setError('assignee');
    this.store.updateValues({ ...chosen, isAssigneeChangedManually: true });
  }

  protected async changeDeadline(): Promise<void> {
    if (!this.policies.canChangeIssueDeadline) return;
    const deadlineAt = await this.deadlinePicker.choose(this.values().deadlineAt);
    if (!deadlineAt) return;
    this.vm.validations.setError('deadlineAt');
    this.store.updateValues({ deadlineAt, isAutomaticDeadline: false });
  }

  protected async calculateDeadline(): Promise<void> {
    this.vm.validations.setError('deadlineAt');
    await this.vm.choose({ isAutomaticDeadline: true });
  }
}
