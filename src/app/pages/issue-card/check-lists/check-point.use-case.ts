import { inject, Injectable, signal } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { CheckListItem } from '@app/models/check-list-item';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { Subject } from 'rxjs';
import { CheckListPageViewModel } from './check-list-page.view-model';
import {
  CompletionResultModalComponent,
  type CompletionResult,
} from './parameters/completion-result-modal.component';
import { EditCheckListItemParametersModalComponent } from './parameters/edit-check-list-item-parameters-modal.component';
import { parametersExists } from './point-parameters';

/** The sheet can be pulled up, since large letters leave no room for both buttons. */
const RESULT_SHEET = {
  breakpoints: [0, 0.3, 0.6],
  initialBreakpoint: 0.3,
  handle: true,
  returnsAtOnce: true,
};

/** Runs when the agent taps the box of a point. */
@Injectable()
export class CheckPointUseCase {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly modalPages = inject(ModalPages);
  private readonly vm = inject(CheckListPageViewModel);

  /** The question whether to take back a queued check is open. */
  readonly isHasActiveActionAlertOpen = signal(false);
  private activeAction?: ChecklistItemCheckAsyncAction;

  private readonly failures = new Subject<ChecklistItemCheckAsyncAction>();
  /** Emits failed checks whose error the agent wants to see. */
  readonly actionInError$ = this.failures.asObservable();

  /** @param action the point's queued check. */
  async performItem(item: CheckListItem, action?: ChecklistItemCheckAsyncAction): Promise<void> {
    if (!this.canPerformAction(action)) return;
    if (item.checked) return this.vm.uncheckCheckListItem(item);
    if (parametersExists(item)) return this.openParametersModal(item);
    if (item.completion_options?.length) return this.openCompletionResultModal(item);
    this.createCheckItemAction(item);
  }

  removeActiveAsyncAction(): void {
    if (this.activeAction) void this.asyncActionsQueue.remove(this.activeAction);
  }

  private canPerformAction(action?: ChecklistItemCheckAsyncAction): boolean {
    if (!this.vm.canPerformCheckList()) return false;
    if (!action) return true;
    if (action.state === AsyncActionState.ERROR) this.failures.next(action);
    else if (action.state === AsyncActionState.QUEUED && !action.parametersExists) {
      void this.asyncActionsQueue.remove(action);
    } else this.openHasActiveActionAlert(action);
    return false;
  }

  private openHasActiveActionAlert(action: ChecklistItemCheckAsyncAction): void {
    this.activeAction = action;
    this.isHasActiveActionAlertOpen.set(true);
  }

  private async openParametersModal(item: CheckListItem): Promise<void> {
    const action = await this.modalPages.open<ChecklistItemCheckAsyncAction>(
      EditCheckListItemParametersModalComponent,
      {
        initialItemState: item,
        issueTitle: this.vm.issue()?.title,
        activitySource: this.vm.activitySource,
      },
      { returnsAtOnce: true },
    );
    if (action) this.asyncActionsQueue.add(action);
  }

  private async openCompletionResultModal(item: CheckListItem): Promise<void> {
    const result = await this.modalPages.open<CompletionResult>(
      CompletionResultModalComponent,
      { item },
      RESULT_SHEET,
    );
    if (result) this.createCheckItemAction(item, result.completionOptionId);
  }

  private createCheckItemAction(item: CheckListItem, completionOptionId: number | null = null): void {
    const action = new ChecklistItemCheckAsyncAction().initializeFromChecklistItem({
      itemId: item.id,
      name: item.name ?? '',
      issueSequentialId: item.issue_sequential_id,
      issueTitle: this.vm.issue()?.title ?? '',
      activitySource: this.vm.activitySource,
      completionOptionId,
    });
    this.asyncActionsQueue.add(action);
  }
}
