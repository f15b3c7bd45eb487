import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { CustomCheckboxComponent } from '@kit/fields/custom-checkbox.component';
import { CustomRadioButtonComponent } from '@kit/fields/custom-radio-button.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { isSameItem } from '@app/core/shared/comparison';
import type { TreeCollectionItem } from '@app/models/tree-page';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { InheritanceItemClassPipe } from './inheritance-item-class.pipe';
import { PathPresenterComponent } from './path-presenter.component';
import { PlusSquareIconComponent } from './plus-square-icon.component';
import type { SelectedTreeItem, TreeLevels, TreeParent, UniqKeyBuilder } from './tree-level';

/** An entry of the tree with its loaded children. */
@Component({
  selector: 'tree-select-item',
  imports: [
    ArrowRightOutline24IconComponent,
    CustomCheckboxComponent,
    CustomRadioButtonComponent,
    InheritanceItemClassPipe,
    IonSpinner,
    LoadFailedComponent,
    PathPresenterComponent,
    PlusSquareIconComponent,
    TranslatePipe,
  ],
  templateUrl: './tree-select-item.component.html',
  styleUrl: './tree-select-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TreeSelectItemComponent {
  readonly collectionItem = input.required<TreeCollectionItem>();
  readonly collection = input.required<TreeLevels>();
  readonly selected = input<SelectedTreeItem | null>();
  readonly multiple = input(false);
  readonly selectedItems = input<readonly TreeCollectionItem[]>([]);
  readonly withSearch = input(false);
  readonly isRootLevel = input(false);
  readonly isItemSelectable = input.required<(item: TreeCollectionItem) => boolean>();
  readonly uniqKeyBuilder = input.required<UniqKeyBuilder>();

  readonly selectHandler = output<TreeCollectionItem>();
  readonly loadMore = output<TreeParent>();

  protected readonly isMinimized = signal(true);
  protected readonly isParent = computed(() => this.collectionItem().is_parent === 't');
  protected readonly isSelectable = computed(() => this.isItemSelectable()(this.collectionItem()));
  protected readonly level = computed(() =>
    this.collection().get(this.uniqKeyBuilder()(this.collectionItem())),
  );
  protected readonly ancestors = computed(() =>
    this.isRootLevel() && this.withSearch() ? (this.collectionItem().fullpath ?? []).slice(0, -1) : [],
  );
  protected readonly isSelected = computed(() => {
    const item = this.collectionItem();
    if (this.multiple()) return this.selectedItems().some((chosen) => isSameItem(chosen, item));
    const selected = this.selected();
    return !!selected && isSameItem({ ...selected, value: String(selected.value) }, item);
  });

  protected onSelect(): void {
    if (this.isSelectable()) this.selectHandler.emit(this.collectionItem());
    else if (this.isParent()) this.toggleMinimized();
  }

  protected toggleMinimized(): void {
    this.isMinimized.update((isMinimized) => !isMinimized);
    if (!this.isMinimized() && !this.level()?.state().page) this.askForMore();
  }

  protected askForMore(): void {
    const { value, type, owner_id } = this.collectionItem();
    this.loadMore.emit({ parentId: value, parentType: type, ownerId: owner_id });
  }
}
