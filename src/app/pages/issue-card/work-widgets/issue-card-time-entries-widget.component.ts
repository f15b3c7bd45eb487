import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import { ModalPages } from '@app/core/ui/modal-pages';
import { TimeEntriesRepository } from '@app/data/repositories/time-entries.repository';
import type { Issue } from '@app/models/issue';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import type { TimeEntryCreateAsyncAction } from '@app/models/offline-actions/time-entry-create.async-action';
import { FormattedSpentTimePipe } from '@app/pipes/formatted-spent-time.pipe';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { FollowedActions } from '@app/services/offline-actions/followed-actions.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { ListBulletSquareOutlineIconComponent } from '@kit/icons/list-bullet-square-outline-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map } from 'rxjs';
import { IssueCardViewModel } from '../issue-card.view-model';

/** The time spent on the ticket, with buttons to add time and to list it. */
@Component({
  selector: 'app-issue-card-time-entries-widget',
  imports: [
    AsyncActionStateIndicatorComponent,
    FormattedSpentTimePipe,
    LibActionWidgetComponent,
    TranslatePipe,
  ],
  template: `
    <lib-action-widget
      class="surface-card"
      [title]="'pages.issue-card.time-entries' | translate"
      [valuePresent]="spentTimeTotal() > 0"
      [actionIcon]="AddIcon"
      [actionActive]="canAddTimeEntry()"
      [secondaryActionIcon]="ListIcon"
      secondaryActionText="button.open"
      [secondaryActionActive]="hasList()"
      (actionClicked)="openNewTimeEntryForm()"
      (secondaryActionClicked)="openTimeEntriesList()"
    >
      {{ spentTimeTotal() | formattedSpentTime }}
    </lib-action-widget>
    @if (asyncActions()[0]; as newest) {
      <app-async-action-state-indicator size="m" errorIconType="filled" [state]="newest.state" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    app-async-action-state-indicator {
      position: absolute;
      top: -6px;
      left: -6px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardTimeEntriesWidgetComponent {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly modalPages = inject(ModalPages);
  private readonly permissionsService = inject(PermissionsService);
  private readonly timeEntriesRepository = inject(TimeEntriesRepository);
  private readonly vm = inject(IssueCardViewModel);

  protected readonly AddIcon = Add24IconComponent;
  protected readonly ListIcon = ListBulletSquareOutlineIconComponent;

  private readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly spentTimeTotal = signal(0);
  protected readonly canAddTimeEntry = computed(() => this.isAllowed('add_time_entries'));
  protected readonly asyncActions = toSignal(
    inject(FollowedActions)
      .all(
        AsyncActionType.TIME_ENTRY_CREATE,
        ({ issueSequentialId }) => issueSequentialId === this.vm.issueSequentialId,
      )
      .pipe(map((actions) => actions.filter(({ state }) => state !== AsyncActionState.SUCCESS))),
    { initialValue: [] },
  );
  protected readonly hasList = computed(
    () =>
      this.isAllowed('show_time_entries') && (this.spentTimeTotal() > 0 || this.asyncActions().length > 0),
  );

  constructor() {
    const { issueSequentialId } = this.vm;
    this.timeEntriesRepository.initializeCollectionForIssue(issueSequentialId);
    this.timeEntriesRepository.collectionChangedObservables$
      .get(issueSequentialId)!
      .pipe(takeUntilDestroyed())
      .subscribe(({ spentTimeTotal }) => this.spentTimeTotal.set(spentTimeTotal));
    this.vm.issue$.pipe(takeUntilDestroyed(), filter(isPresent)).subscribe((issue) => {
      this.timeEntriesRepository.updateIssueSpentTimeTotal(issueSequentialId, issue.spent_time_total);
    });
  }

  protected async openNewTimeEntryForm(): Promise<void> {
    const { NewTimeEntryModalComponent } =
      await import('@app/modals/new-time-entry/new-time-entry-modal.component');
    const action = await this.modalPages.open<TimeEntryCreateAsyncAction>(
      NewTimeEntryModalComponent,
      { issueSequentialId: this.vm.issueSequentialId, issueTitle: this.issue()?.title },
      { returnsAtOnce: true },
    );
    if (action) this.asyncActionsQueue.add(action);
  }

  protected async openTimeEntriesList(): Promise<void> {
    const { TimeEntriesModal } = await import('@app/modals/time-entries/time-entries.modal');
    const { issueSequentialId } = this.vm;
    await this.modalPages.open(TimeEntriesModal, { issueSequentialId });
  }

  private isAllowed(action: string): boolean {
    const issue = this.issue();
    return !!issue && this.permissionsService.hasPermission(action, issue);
  }
}

const isPresent = (issue: Issue | null): issue is Issue => issue !== null;
