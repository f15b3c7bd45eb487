import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ToastsService } from '@app/core/ui/toasts.service';
import { StatusesRepository } from '@app/data/repositories/statuses.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { IssueStatus } from '@app/models/issue-status';
import type {
  IssueStatusChangeAsyncAction,
  OpenStatusForm,
} from '@app/models/offline-actions/issue-status-change.async-action';
import type { StatusForm } from '@app/models/status-form';
import { DirectoryValueNamesService } from '@app/services/custom-parameters/directory-value-names.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssueStatusChangeHelper } from '@app/services/offline-actions/issue-status-change-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { withEdits, withQueuedEdits } from './with-queued-edits';

interface Opening {
  issue: Issue;
  status: IssueStatus;
  activitySource: ActivitySource;
  /** A queued action that the agent corrects. The caller replaces it by the new one. */
  asyncAction?: IssueStatusChangeAsyncAction;
}

/** Opens the form for the chosen status and queues the change. */
@Injectable({ providedIn: 'root' })
export class OpenStatusModalUseCase implements OpenStatusForm {
  private readonly alertService = inject(AlertService);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly directoryValueNames = inject(DirectoryValueNamesService);
  private readonly issueStatusChangeHelper = inject(IssueStatusChangeHelper);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);
  private readonly session = inject(SignedInSession);
  private readonly statusesRepository = inject(StatusesRepository);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  async execute(
    issue: Issue,
    status: IssueStatus,
    activitySource: ActivitySource,
    asyncAction?: IssueStatusChangeAsyncAction,
  ): Promise<IssueStatusChangeAsyncAction | undefined> {
    const opening = { issue, status, activitySource, asyncAction };
    const { ended } = this.session;
    const left = this.openScreen.signal;
    const { value: form, isCopy } = await this.loaderProvider.during(() =>
      this.statusesRepository.getForm(issue.sequential_id, status.sequential_id),
    );
    if (ended.aborted || left.aborted) return undefined;
    if (!form || isCopy) return this.openOffline(opening);
    return form.check_list_is_filled ? this.openForm(opening, form) : this.demandCheckList(opening);
  }

  /** The stored check list is looked at too, since it is newer than the form and includes queued checks. */
  private async openOffline(opening: Opening): Promise<IssueStatusChangeAsyncAction | undefined> {
    const { issue, status } = opening;
    if (!this.issueStatusChangeHelper.isCheckListCompleted(issue, status)) {
      return this.demandCheckList(opening);
    }
    const form = await this.statusesRepository.getLocalForm(issue.sequential_id, status.sequential_id);
    if (form) return this.openForm(opening, form);
    // With a network the agent has already been told why there is no form.
    if (!this.networkService.hasConnection()) {
      await this.toastsService.showErrorToast({ message: this.text('modals.status-form.no-form') });
    }
    return undefined;
  }

  private async openForm(
    { asyncAction: corrected, ...opening }: Opening,
    form: StatusForm,
  ): Promise<IssueStatusChangeAsyncAction | undefined> {
    const { StatusFormModalComponent } = await import('./status-form-modal.component');
    const queued = this.asyncActionsQueue.actionsList.map(({ value }) => value);
    const asyncAction = corrected && withEdits(corrected, queued);
    const inputs = {
      ...opening,
      asyncAction,
      customParameters: await this.directoryValueNames.withValueNames(
        withQueuedEdits(form.parameters, opening.issue.sequential_id, queued),
        asyncAction?.customParameters,
      ),
      showAttachmentsWidget: form.show_attachments_widget,
      attachmentsRequired: form.attachments_required,
      showTimeEntryWidget: form.show_time_entry_widget,
      timeEntryRequired: form.time_entry_required,
      showAssigneeWidget: form.show_assignee_widget,
      assigneeRequired: form.assignee_required,
    };
    const action = await this.modalPages.open<IssueStatusChangeAsyncAction>(
      StatusFormModalComponent,
      inputs,
      { returnsAtOnce: true },
    );
    if (action && !asyncAction) this.asyncActionsQueue.add(action);
    return action;
  }

  private demandCheckList({ issue, status }: Opening): undefined {
    const goThere = () =>
      void this.navController.navigateForward([
        '/issues',
        issue.sequential_id,
        'check-lists',
        {
          currentStatusId: issue.status.id,
          statusId: status.id,
          statusSequentialId: status.sequential_id,
        },
      ]);
    void this.alertService.showDefaultError(
      this.text('pages.issue-item.check_list_required', { status: status.name }),
      [{ text: this.text('pages.issue-item.go_required_check_list'), handler: goThere }],
    );
  }

  private text(key: string, values?: Record<string, string>): string {
    return this.translate.instant(key, values) as string;
  }
}
