import { inject, Injectable } from '@angular/core';
import { filterChecklistItemsWithHierarchy, flattenChecklistTree } from '@app/core/shared/check-list-tree';
import { CheckListItemsDbSource } from '@app/data/db-sources/check-list-items.db-source';
import type { CheckListItem, RequiredStatus } from '@app/models/check-list-item';
import type { Issue } from '@app/models/issue';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import type { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { AsyncActionsQueue } from './async-actions.queue';

const PENDING = [AsyncActionState.QUEUED, AsyncActionState.IN_PROGRESS, AsyncActionState.PAUSED];

/** Whether a ticket's check list allows another status. Points whose check is still queued count as checked. */
@Injectable({ providedIn: 'root' })
export class IssueStatusChangeHelper {
  private readonly checkListItemsDbSource = inject(CheckListItemsDbSource);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);

  /** Returns true for a ticket without a stored check list. */
  isCheckListCompleted(
    issue: Pick<Issue, 'sequential_id' | 'status'>,
    targetStatus: { id: number },
  ): boolean {
    const items = this.checkListItemsDbSource.getCheckListItems(issue.sequential_id);
    return flattenChecklistTree(items)
      .filter((item) => this.isItemRequiredForTransition(item, issue.status.id, targetStatus.id))
      .every((item) => this.isItemChecked(item));
  }

  /** The stored points that must still be checked before the ticket can take a status, with the headers above them. */
  getOpenRequiredItems(issueNumber: number, fromStatusId: number, toStatusId: number): CheckListItem[] {
    return filterChecklistItemsWithHierarchy(
      this.checkListItemsDbSource.getCheckListItems(issueNumber),
      (item) => this.isItemRequiredForTransition(item, fromStatusId, toStatusId) && !this.isItemChecked(item),
    );
  }

  isItemRequiredForTransition(item: CheckListItem, fromStatusId: number, toStatusId: number): boolean {
    if (item.item_type !== 'point' || !item.required) return false;
    return (
      hasStatus(item.required_from_statuses, fromStatusId) || hasStatus(item.required_to_statuses, toStatusId)
    );
  }

  isItemChecked({ id, checked, issue_sequential_id }: CheckListItem): boolean {
    return checked || this.getQueuedChecklistItemIds(issue_sequential_id).has(id);
  }

  getQueuedChecklistItemIds(issueSequentialId: number): Set<number> {
    const pending = this.asyncActionsQueue.actionsList
      .map(({ value }) => value)
      .filter((action) => this.isChecklistItemAction(action))
      .filter((action) => action.issueSequentialId === issueSequentialId && PENDING.includes(action.state));
    return new Set(pending.map(({ itemId }) => itemId));
  }

  isChecklistItemAction(action: AsyncAction): action is ChecklistItemCheckAsyncAction {
    return action.type === AsyncActionType.CHECKLIST_ITEM_CHECK;
  }
}

const hasStatus = (statuses: RequiredStatus[] | null | undefined, id: number): boolean =>
  !!statuses?.some((status) => status.id === id);
