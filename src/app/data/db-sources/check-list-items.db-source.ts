import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { replaceOwned, unmarked } from '@app/core/database/stored-records';
import { flattenChecklistTree } from '@app/core/shared/check-list-tree';
import { TreeManager } from '@app/core/shared/tree-manager';
import type { CheckListItem } from '@app/models/check-list-item';

/** The stored check lists of tickets. Each is a tree, of which the store holds the top-level items. */
@Injectable({ providedIn: 'root' })
export class CheckListItemsDbSource {
  private readonly db = inject(DbService);

  getCheckListItems(number: number): CheckListItem[] {
    const items = this.items.chain().find({ issue_sequential_id: number }).simplesort('position').data();
    return items.map(unmarked);
  }

  /** Finds an item at any depth of the ticket's tree. */
  getCheckListItem(number: number, id: number): CheckListItem | undefined {
    return flattenChecklistTree(this.getCheckListItems(number)).find((item) => item.id === id);
  }

  /** Replaces the ticket's whole check list. */
  saveCheckListItems(number: number, items: readonly CheckListItem[]): void {
    replaceOwned(this.items, (item) => item.issue_sequential_id === number, items);
    this.noteLoaded(number);
  }

  /** Removes an item at any depth of the ticket's tree. */
  removeCheckListItem(number: number, id: number): void {
    const items = this.getCheckListItems(number);
    if (items.length) this.saveCheckListItems(number, TreeManager.removeItem(items, id));
  }

  /** Whether the check list was ever stored, be it an empty one. */
  isLoaded(number: number): boolean {
    return this.db.isListLoaded(listOf(number)) || this.getCheckListItems(number).length > 0;
  }

  noteLoaded(number: number): void {
    this.db.noteListLoaded(listOf(number), number);
  }

  /** Replaces an item at any depth of the tree and returns the ticket's new check list. */
  replaceDbTreeItem(number: number, item: CheckListItem): Promise<CheckListItem[]> {
    const items = TreeManager.replaceItem(this.getCheckListItems(number), item.id, item);
    if (items.length) this.saveCheckListItems(number, items);
    return Promise.resolve(items);
  }

  clearCheckListItems(): Promise<void> {
    this.items.removeDataOnly();
    this.db.forgetLoadedLists();
    return Promise.resolve();
  }

  private get items() {
    return this.db.checkListItemsCollection;
  }
}

const listOf = (number: number): string => `check list ${number}`;
