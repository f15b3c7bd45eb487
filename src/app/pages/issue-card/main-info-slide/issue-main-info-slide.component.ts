import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { StatusBadgeComponent } from '@app/components/issue-header/status-badge.component';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { ServerRecord } from '@app/models/reference';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { DeadlinePicker } from '@app/modals/issues/deadline.picker';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import { FormattedSpentTimePipe } from '@app/pipes/formatted-spent-time.pipe';
import { NetworkService } from '@app/core/network/network.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import { LibDateTimePickerComponent } from '@kit/date-time/lib-date-time-picker.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import type { Outcome } from '@kit/http/outcome';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { LibProfileLinkComponent } from '@kit/people/lib-profile-link.component';
import { LibAbsoluteUrlPipe } from '@kit/pipes/lib-absolute-url.pipe';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TimeToDeadlinePipe } from '@kit/pipes/time-to-deadline.pipe';
import { LibStringPresenterComponent } from '@kit/presenters/lib-string-presenter.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';
import { PresentPartnerNamePipe } from '../present-partner-name.pipe';
import { IssueCardAuthorModalComponent } from './issue-card-author-modal.component';
import { IssueCardPartnerInfoModalComponent } from './issue-card-partner-info-modal.component';

/** The type, dates and author of a ticket. Some of them can be edited in place. */
@Component({
  selector: 'app-issue-main-info-slide',
  imports: [
    FormattedSpentTimePipe,
    HumanDatetimePipe,
    InfoCircleIconComponent,
    IssueCardAuthorModalComponent,
    IssueCardPartnerInfoModalComponent,
    LibAbsoluteUrlPipe,
    LibProfileLinkComponent,
    LibSelectFieldComponent,
    LibSimpleButtonComponent,
    LibStringPresenterComponent,
    PresentPartnerNamePipe,
    StatusBadgeComponent,
    TimeToDeadlinePipe,
    TranslatePipe,
  ],
  templateUrl: './issue-main-info-slide.component.html',
  styleUrl: './issue-main-info-slide.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueMainInfoSlideComponent {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly deadlinePicker = inject(DeadlinePicker);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(IssueCardViewModel);

  protected readonly ACTIVITY_SOURCE: ActivitySource = 'mobile_card';
  protected readonly CalendarIcon = CalendarIconComponent;
  protected readonly PenIcon = PenOutline24IconComponent;

  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly canUpdateType = computed(() => this.may('update_type'));
  protected readonly canUpdatePriority = computed(() => this.may('update_priority'));
  protected readonly canUpdateDeadlineAt = computed(() => this.may('update_deadline_at'));
  protected readonly canUpdatePlannedExecution = computed(() => this.may('update_planned_execution'));
  protected readonly showPartnerIssueInfo = inject(SettingsModel).getSetting('show_partner_issue_info');
  protected readonly isAuthorModalOpen = signal(false);
  protected readonly isPartnerInfoModalOpen = signal(false);

  /** The picker stays open after a refusal, for another choice. */
  protected async changeType({ type, company_id, contact_id }: Issue): Promise<void> {
    if (!this.canUpdateType() || !this.networkService.hasConnection(true)) return;
    await this.pickers.chooseWorkType(
      {
        currentType: type,
        companyId: company_id ?? undefined,
        contactId: contact_id ?? undefined,
        issueRoleAction: 'update_type',
      },
      async (chosen) =>
        !chosen || this.update((number) => this.issuesRepository.updateType(number, chosen.id)),
    );
  }

  protected async changePriority(issue: Issue): Promise<void> {
    if (!this.canUpdatePriority() || !this.networkService.hasConnection(true)) return;
    const { company_id: companyId, contact_id: contactId, work_type_id: workTypeId } = issue;
    await this.pickers.choosePriority(
      {
        currentPriority: issue.priority,
        params: { companyId: companyId ?? undefined, contactId: contactId ?? undefined, workTypeId },
      },
      async (chosen) =>
        !chosen || this.update((number) => this.issuesRepository.updatePriority(number, chosen.id)),
    );
  }

  protected async changeDeadlineAt({ deadline_at: deadline }: Issue): Promise<void> {
    if (!this.canUpdateDeadlineAt() || !this.networkService.hasConnection(true)) return;
    await this.deadlinePicker.choose(
      deadline,
      async (chosen) =>
        !chosen ||
        this.update((number) =>
          this.issuesRepository.updateDeadlineAt(number, {
            deadline_at: this.dateNormalizer.getDateTimeAsObject(chosen),
            automatic_deadline: false,
          }),
        ),
    );
  }

  protected async changeStartExecutionUntil({ start_execution_until: value }: Issue): Promise<void> {
    if (!this.canUpdatePlannedExecution() || !this.networkService.hasConnection(true)) return;
    const pageTitle = this.translate.instant('pages.issue-card.start-execution-until') as string;
    const canDismiss = (chosen: string) =>
      this.updateExecutionTime({ start_execution_until: this.dateNormalizer.getDateTimeAsObject(chosen) });
    await this.modalPages.open<string>(LibDateTimePickerComponent, { pageTitle, value }, { canDismiss });
  }

  protected async changePlannedExecutionInHours(issue: Issue): Promise<void> {
    if (!this.canUpdatePlannedExecution() || !this.networkService.hasConnection(true)) return;
    const { PlannedExecutionEditModalComponent } = await import('./planned-execution-edit-modal.component');
    await this.modalPages.open<string>(
      PlannedExecutionEditModalComponent,
      { initialValue: issue.planned_execution_in_hours },
      // The editor stays open until the server has saved the value.
      {
        canDismiss: (text) => this.updateExecutionTime({ planned_execution_in_hours: text }),
      },
    );
  }

  protected async transferToPartner(): Promise<void> {
    const issue = await this.vm.wholeIssue();
    if (!issue) return;
    const { TransferToPartnerModalComponent } =
      await import('../transfer-to-partner/transfer-to-partner-modal.component');
    await this.modalPages.show(TransferToPartnerModalComponent, { issue });
  }

  private updateExecutionTime(fields: ServerRecord): Promise<boolean> {
    const sent = { ...fields, activity_source: this.ACTIVITY_SOURCE };
    return this.update((number) => this.issuesRepository.updateExecutionTime(number, sent));
  }

  private async update(send: (number: number) => Promise<Outcome>): Promise<boolean> {
    const outcome = await this.loaderProvider.during(() => send(this.vm.issueSequentialId));
    return outcome.kind === 'done';
  }

  private may(action: string): boolean {
    return this.permissionsService.hasPermission(action, this.issue());
  }
}
