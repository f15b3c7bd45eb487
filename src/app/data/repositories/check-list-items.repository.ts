import { inject, Injectable } from '@angular/core';
import {
  type CheckListFormParams,
  CheckListItemsApiSource,
  type UpdatedItemAnswer,
} from '@app/data/api-sources/check-list-items.api-source';
import { CheckListItemsDbSource } from '@app/data/db-sources/check-list-items.db-source';
import type { CheckListItem, RequiredStatus } from '@app/models/check-list-item';
import type { BodyOrNothing } from '@app/core/http/request.service';
import {
  type CheckListProgressCount,
  checklistProgress,
  flattenChecklistTree,
} from '@app/core/shared/check-list-tree';
import type { Reading } from '@app/core/records/reading';
import { RecordChanges } from '@app/core/records/record-changes';
import { SessionMap } from '@app/core/session/session-map';
import { TreeManager } from '@app/core/shared/tree-manager';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import type { HttpClientRequestOptions } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { IssueChanges } from './issue-changes';
import { LiveTicketCollections } from './live-ticket-collections';
import { bodyOf, ServerOrLocal } from './server-or-local';

export interface IssueCheckListCollection {
  /** The tree. */
  collection: CheckListItem[];
  progress: CheckListProgressCount;
  /** The items are what the phone has, for the server gave none. */
  showsStoredCopy: boolean;
}

@Injectable({ providedIn: 'root' })
export class CheckListItemsRepository extends LiveTicketCollections<IssueCheckListCollection> {
  private readonly apiSource = inject(CheckListItemsApiSource);
  private readonly changes = inject(RecordChanges);
  private readonly dbSource = inject(CheckListItemsDbSource);
  private readonly issueChanges = inject(IssueChanges);
  private readonly serverOrLocal = inject(ServerOrLocal);

  /** As the server answered them one by one, without those that it deleted. */
  private readonly newestItems = new SessionMap<number, CheckListItem | undefined>();

  protected readonly EMPTY_COLLECTION = {
    collection: [],
    progress: { checked: 0, failed: 0, total: 0 },
    showsStoredCopy: false,
  };

  /** @param hasNone as the ticket tells it: then the phone can say so too. */
  async getCheckListItems(issueNumber: number, hasNone = false): Promise<CheckListItem[] | undefined> {
    const { value, isCopy } = await this.serverOrLocal.read({
      apiCall: () => bodyOf(this.apiSource.getCheckListItems(issueNumber)),
      withToast: true,
      saver: (answer, asked) => {
        const items = this.withNewerItems(answer, asked);
        this.showItems(issueNumber, items);
        this.dbSource.saveCheckListItems(issueNumber, items);
      },
      fallback: () => this.dbSource.getCheckListItems(issueNumber),
      knowsEmpty: hasNone || this.isStored(issueNumber),
    });
    if (value && isCopy) this.showItems(issueNumber, value, true);
    return value;
  }

  /** Whether the phone knows the ticket's check list, be it an empty one. */
  isStored(issueNumber: number): boolean {
    return this.dbSource.isLoaded(issueNumber);
  }

  /**
   * What the ticket needs before it may take a status; open screens then show only that.
   * @param fallback finds it on the phone.
   */
  async getRequiredForStatusCheckListItems(
    issueNumber: number,
    statusNumber: number,
    fallback: () => CheckListItem[],
  ): Promise<CheckListItem[] | undefined> {
    const { value, isCopy } = await this.serverOrLocal.read({
      apiCall: () => this.apiSource.getRequiredForStatusCheckListItems(issueNumber, statusNumber),
      saver: (items, asked) => this.showItems(issueNumber, this.withNewerItems(items, asked)),
      fallback,
      knowsEmpty: this.isStored(issueNumber),
    });
    if (value && isCopy) this.showItems(issueNumber, value, true);
    return value;
  }

  getCheckListItem(issueNumber: number, itemId: number): Promise<Reading<CheckListItem>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getCheckListItem(issueNumber, itemId),
      saver: (item, asked) => this.replaceUnchanged(issueNumber, item, asked),
      fallback: () => {
        const item = this.dbSource.getCheckListItem(issueNumber, itemId);
        if (item) this.publishItem(issueNumber, item);
        return item;
      },
    });
  }

  /** A copy says nothing of the values that others may have entered. */
  editCheckListItem(issueNumber: number, itemId: number): Promise<Reading<CheckListItem>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.editCheckListItem(issueNumber, itemId),
      saver: (item, asked) => this.replaceUnchanged(issueNumber, item, asked),
      fallback: () => this.dbSource.getCheckListItem(issueNumber, itemId),
    });
  }

  /** What a new point begins with. */
  getCheckListFormParams(issueNumber: number): Promise<BodyOrNothing<CheckListFormParams>> {
    return this.apiSource.getCheckListFormParams(issueNumber);
  }

  /** The statuses on the way to which, or out of which, a point may be required. */
  async getRequiredStatusesForCheckList(): Promise<RequiredStatus[]> {
    return (await this.apiSource.getRequiredStatusesForCheckList())?.[0] ?? [];
  }

  createCheckListItem(issueNumber: number, body: object): Promise<Outcome> {
    return this.apiSource.createCheckListItem(issueNumber, body);
  }

  updateCheckListItem(
    issueNumber: number,
    itemId: number,
    body: object,
  ): Promise<Outcome<UpdatedItemAnswer>> {
    return this.serverOrLocal.change(
      () => this.apiSource.updateCheckListItem(issueNumber, itemId, body),
      (answer) => this.applyUpdate(issueNumber, answer),
    );
  }

  /** Checks or unchecks a point. */
  performCheckListItem(
    issueNumber: number,
    itemId: number,
    body: object,
    options?: HttpClientRequestOptions,
  ): Promise<Outcome<ActionAnswer<UpdatedItemAnswer>>> {
    return this.serverOrLocal.change(
      () => this.apiSource.toggleCheckedCheckListItem(issueNumber, itemId, body, options),
      (answer) => this.applyUpdate(issueNumber, answer),
    );
  }

  duplicateCheckListItem(issueNumber: number, itemId: number): Promise<Outcome> {
    return this.apiSource.duplicateCheckListItem(issueNumber, itemId);
  }

  destroyCheckListItem(issueNumber: number, itemId: number): Promise<Outcome> {
    return this.serverOrLocal.delete(
      () => this.apiSource.destroyCheckListItem(issueNumber, itemId),
      () => {
        this.note(itemId);
        this.dbSource.removeCheckListItem(issueNumber, itemId);
        this.publishTree(issueNumber, (items) => TreeManager.removeItem(items, itemId));
      },
    );
  }

  /** The tree that the ticket's screens would show with this version of an item. */
  updateItemState(item: CheckListItem): CheckListItem[] {
    const state = this.stateOf(item.issue_sequential_id);
    return state ? TreeManager.replaceItem(state.collection, item.id, item) : [];
  }

  private async applyUpdate(issueNumber: number, { updatedItem }: UpdatedItemAnswer): Promise<void> {
    if (updatedItem) await this.replaceItem(issueNumber, updatedItem);
  }

  /** The point may be checked, unchecked or deleted while the server is being asked for it. */
  private async replaceUnchanged(issueNumber: number, item: CheckListItem, asked: number): Promise<void> {
    if (!this.changes.changedSince('checkListItem', item.id, asked))
      await this.replaceItem(issueNumber, item);
  }

  private note(id: number, item?: CheckListItem): void {
    this.newestItems.set(id, item);
    this.changes.noteChange('checkListItem', id);
  }

  private async replaceItem(issueNumber: number, item: CheckListItem): Promise<void> {
    this.note(item.id, item);
    this.publishItem(issueNumber, item);
    const items = await this.dbSource.replaceDbTreeItem(issueNumber, item);
    if (items.length) await this.countOnTicket(issueNumber, items);
  }

  private countOnTicket(issueNumber: number, items: CheckListItem[]): Promise<void> {
    const { total, checked, failed } = checklistProgress(flattenChecklistTree(items));
    const progress = { totalCount: total, checkedCount: checked, failedCount: failed };
    return this.issueChanges.changedPartly(issueNumber, () => ({ check_list_progress: progress }));
  }

  /** What was checked, unchecked or deleted after the server had been asked for the list is so in it. */
  withNewerItems(items: readonly CheckListItem[] | null | undefined, asked: number): CheckListItem[] {
    return (items ?? []).flatMap((listed) => {
      const isChanged = this.changes.changedSince('checkListItem', listed.id, asked);
      const item = isChanged ? this.newestItems.get(listed.id) : listed;
      return item ? [{ ...item, children: this.withNewerItems(listed.children, asked) }] : [];
    });
  }

  private showItems(issueNumber: number, collection: CheckListItem[], showsStoredCopy = false): void {
    const progress = checklistProgress(flattenChecklistTree(collection));
    this.publish(issueNumber, { collection, progress, showsStoredCopy });
  }

  private publishItem(issueNumber: number, item: CheckListItem): void {
    this.publishTree(issueNumber, (items) => TreeManager.replaceItem(items, item.id, item));
  }

  private publishTree(issueNumber: number, change: (items: CheckListItem[]) => CheckListItem[]): void {
    const state = this.stateOf(issueNumber);
    if (state) this.showItems(issueNumber, change(state.collection), state.showsStoredCopy);
  }
}
