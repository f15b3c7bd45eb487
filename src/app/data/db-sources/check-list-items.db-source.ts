import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { TreeManager } from '@app/core/shared/tree-manager';
import type { CheckListItem } from '@app/models/check-list-item';
import { replaceRecords, unmarked } from './stored-records';

/** The check lists of stored tickets: trees, of which the store holds the top-level items. */
@Injectable({ providedIn: 'root' })
export class CheckListItemsDbSource {
  private readonly db = inject(DbService);

  getCheckListItems(number: number): CheckListItem[] {
    const items = this.items.chain().find({ issue_sequential_id: number }).simplesort('position').data();
    return items.map(unmarked);
  }

  getCheckListItem(id: number): CheckListItem | undefined {
    const item = this.items.by('id', id);
    return item && unmarked(item);
  }

  /** The items become the ticket's whole check list. */
  saveCheckListItems(number: number, items: readonly CheckListItem[]): void {
    this.items.findAndRemove({ issue_sequential_id: number });
    replaceRecords(this.items, items);
  }

  removeCheckListItem(id: number): void {
    this.items.findAndRemove({ id });
  }

  /** Replaces an item at any depth of its tree and answers the ticket's new check list. */
  replaceDbTreeItem(number: number, item: CheckListItem): Promise<CheckListItem[]> {
    const items = TreeManager.replaceItem(this.getCheckListItems(number), item.id, item);
    this.saveCheckListItems(number, items);
    return Promise.resolve(items);
  }

  clearCheckListItems(): Promise<void> {
    this.items.removeDataOnly();
    return Promise.resolve();
  }

  private get items() {
    return this.db.checkListItemsCollection;
  }
}
