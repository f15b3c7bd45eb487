import { ChangeDetectionStrategy, Component, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { PickerRows } from '@app/core/lists/picker-rows';
import { asReading, type Reading, reshaped } from '@app/core/records/reading';
import { isSameItem } from '@app/core/shared/comparison';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { type PagedCollection } from '@app/models/paged';
import type { TreeCollectionItem } from '@app/models/tree-page';
import { TranslatePipe } from '@ngx-translate/core';
import {
  type LoadTreeLevel,
  ROOT_ID,
  type SelectedTreeItem,
  type TreeLevel,
  type TreeLevelRequest,
  type TreeLevels,
  type TreeParent,
  type UniqKeyBuilder,
  valueAndType,
} from './tree-level';
import { TreeSelectItemComponent } from './tree-select-item.component';

const MIN_SEARCH_LENGTH = 2;

/**
 * Chooses entries from a tree. The caller loads each level page by page when the agent opens it. Closes with the entry,
 * or with a list in multiple choice. Closes without a result when the agent went back.
 */
@Component({
  selector: 'tree-select',
  imports: [PickerFrameComponent, TranslatePipe, TreeSelectItemComponent],
  templateUrl: './tree-select.component.html',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TreeSelectComponent implements OnInit {
  private readonly ownModal = injectOwnModal();

  readonly loadCollection = input.required<LoadTreeLevel>();
  readonly isItemSelectable = input<(item: TreeCollectionItem) => boolean>(() => true);
  readonly uniqKeyBuilder = input<UniqKeyBuilder>(valueAndType);
  /** The pause in typing, in milliseconds, after which the search begins. */
  readonly debounce = input(1000);
  readonly searchPlaceholder = input<string>();
  readonly selected = input<SelectedTreeItem | null>();
  readonly multiple = input(false);
  readonly selectedItems = input<readonly TreeCollectionItem[]>([]);

  protected readonly root = this.createLevel();
  protected readonly collection = signal<TreeLevels>(new Map([[ROOT_ID, this.root]]));
  protected readonly searchText = signal('');
  /** In the order of choosing, after those that were chosen before. */
  protected readonly chosenItems = linkedSignal(() => this.selectedItems());

  ngOnInit(): void {
    void this.root.reload();
  }

  protected doSearch(searchText: string): void {
    this.searchText.set(searchText);
    void this.root.reload();
  }

  /** Loads the first or next page of a parent's children. */
  protected loadMore(parent: TreeParent): void {
    const { parentId: value, parentType: type, ownerId: owner_id } = parent;
    const key = this.uniqKeyBuilder()({ value, type, owner_id });
    const level = this.collection().get(key) ?? this.createLevel(parent);
    this.collection.update((levels) => new Map(levels).set(key, level));
    if (level.state().page) void level.loadMore();
    else if (!level.isLoading()) void level.reload();
  }

  protected onSelectItem(item: TreeCollectionItem): void {
    if (!this.multiple()) return this.dismiss(item);
    this.chosenItems.update((chosen) => {
      const others = chosen.filter((candidate) => !isSameItem(candidate, item));
      return others.length < chosen.length ? others : [...chosen, item];
    });
  }

  protected dismiss(answer?: TreeCollectionItem | readonly TreeCollectionItem[]): void {
    this.ownModal.dismiss(answer);
  }

  private createLevel(parent?: TreeParent): TreeLevel {
    return new PickerRows(
      (page) => this.getCollection(page, parent),
      () => !parent && this.searchText(),
    );
  }

  private async getCollection(
    page: number,
    parent?: TreeParent,
  ): Promise<Reading<PagedCollection<TreeCollectionItem>>> {
    const answer = await this.loadCollection()(this.buildRequestParams(page, parent));
    return reshaped(asReading(answer), ({ collection, is_last_page }) => ({
      collection,
      totalCount: collection.length,
      totalPages: is_last_page ? page : page + 1,
    }));
  }

  private buildRequestParams(page: number, parent?: TreeParent): TreeLevelRequest {
    if (!parent) {
      const search = this.searchText();
      return search.length < MIN_SEARCH_LENGTH ? { page } : { search, page };
    }
    const { parentId: parent_id, parentType: parent_type, ownerId: owner_id } = parent;
    return { parent_id, parent_type, ...(owner_id != null && { owner_id }), page };
  }
}
