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
import { EventsBus } from '@app/core/ui/events-bus';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import type { HttpClientRequestOptions } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { IssueChanges } from './issue-changes';
import { LiveTicketCollections } from './live-ticket-collections';
import { ServerOrLocal } from './server-or-local';

export interface IssueCheckListCollection {
  /** The top-level items with their children. */
  collection: CheckListItem[];
  progress: CheckListProgressCount;
  /** The items are the phone's copy. */
  showsStoredCopy: boolean;
}

@Injectable({ providedIn: 'root' })
export class CheckListItemsRepository extends LiveTicketCollections<IssueCheckListCollection> {
  private readonly apiSource = inject(CheckListItemsApiSource);
  private readonly changes = inject(RecordChanges);
  private readonly dbSource = inject(CheckListItemsDbSource);
  private readonly eventsBus = inject(EventsBus);
  private readonly issueChanges = inject(IssueChanges);
  private readonly serverOrLocal = inject(ServerOrLocal);

  /** The latest version of each changed item; nothing for a deleted one. */
  private readonly newestItems = new SessionMap<number, CheckListItem | undefined>();

  protected readonly EMPTY_COLLECTION = {
    collection: [],
    progress: { checked: 0, failed: 0, total: 0 },
    showsStoredCopy: false,
  };

  /** @param hasNone the ticket has no check list, so an empty copy is right. */
  async getCheckListItems(issueNumber: number, hasNone = false): Promise<CheckListItem[] | undefined> {
    const { value, isCopy } = await this.serverOrLocal.read({
      apiCall: () => this.apiSource.getCheckListItems(issueNumber),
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

  /** Whether the ticket's check list was ever stored, be it an empty one. */
  isStored(issueNumber: number): boolean {
    return this.dbSource.isLoaded(issueNumber);
  }

  /**
   * Loads the points that must be checked before the ticket can take a status. Open screens then show only these.
   * @param fallback finds them on the phone.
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

  /** The phone's copy may lack values that others have entered, so look whose version it is. */
  editCheckListItem(issueNumber: number, itemId: number): Promise<Reading<CheckListItem>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.editCheckListItem(issueNumber, itemId),
      saver: (item, asked) => this.replaceUnchanged(issueNumber, item, asked),
      fallback: () => this.dbSource.getCheckListItem(issueNumber, itemId),
    });
  }

  /** What the form for a new point begins with. */
  getCheckListFormParams(issueNumber: number): Promise<BodyOrNothing<CheckListFormParams>> {
    return this.apiSource.getCheckListFormParams(issueNumber);
  }

  /** The statuses that can demand a checked point before the ticket enters or leaves them. */
  async getRequiredStatusesForCheckList(): Promise<RequiredStatus[]> {
    return (await this.apiSource.getRequiredStatusesForCheckList())?.[0] ?? [];
  }

  createCheckListItem(issueNumber: number, body: object): Promise<Outcome> {
    return this.serverOrLocal.change(
      () => this.apiSource.createCheckListItem(issueNumber, body),
      () => this.eventsBus.publish('created:record', 'checkListItem'),
    );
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

  /** Returns the tree with this version of an item, without showing it. */
  updateItemState(item: CheckListItem): CheckListItem[] {
    const state = this.stateOf(item.issue_sequential_id);
    return state ? TreeManager.replaceItem(state.collection, item.id, item) : [];
  }

  private async applyUpdate(issueNumber: number, { updatedItem }: UpdatedItemAnswer): Promise<void> {
    if (updatedItem) await this.replaceItem(issueNumber, updatedItem);
  }

  /** Drops the answer if the point was checked, unchecked or deleted after the request. */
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

  /** Puts the versions that were changed after the request into the server's list. */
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
