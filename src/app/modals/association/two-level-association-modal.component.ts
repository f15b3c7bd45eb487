import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { CustomRadioButtonComponent } from '@kit/fields/custom-radio-button.component';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { SearchByWordsService } from '@app/core/shared/search-by-words.service';
import type { PagedCollection } from '@app/models/paged';
import { AbsoluteUrlPipe } from '@app/pipes/absolute-url.pipe';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { LibAvatarComponent } from '@kit/people/lib-avatar.component';
import { InitialsPipe } from '@kit/pipes/initials.pipe';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { AssociationEntry, AssociationGroup, TwoLevelAssociationValue } from './association';
import { AssociationModalComponent } from './association-modal.component';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';

const MIN_FILTER_LENGTH = 2;

/**
 * Chooses an item and its group, or only a group. `selectedItem` and the result are pairs [group, item]. For a group
 * alone the item of the result has the id -1.
 */
@Component({
  selector: 'page-modal-two-level-association',
  imports: [
    AbsoluteUrlPipe,
    AssociationRowComponent,
    AsyncPipe,
    CachedImagePreviewPipe,
    CustomRadioButtonComponent,
    InitialsPipe,
    LibAvatarComponent,
    PickerFrameComponent,
    TranslatePipe,
  ],
  templateUrl: './two-level-association-modal.component.html',
  styleUrls: ['./association-modal.component.css', './two-level-association-modal.component.css'],
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TwoLevelAssociationModalComponent extends AssociationModalComponent {
  private readonly searchByWordsService = inject(SearchByWordsService);
  private readonly notMentioned = inject(TranslateService).instant('defaults.not-mentioned') as string;

  /** The names that the request uses for the ids of the group and of the item. */
  readonly levelKeys = input.required<readonly [group: string, item: string]>();
  /** Also filters the loaded entries by the words of the search. */
  readonly filterSearchableCollection = input(false);
  /** Shows the value's group as chosen only together with its item. */
  readonly selectOnlySingleGroupOrItem = input(false);

  private readonly noItem: AssociationEntry = { id: -1, name: this.notMentioned };
  /** The search whose results are on the screen. It follows the typed one. */
  private readonly answeredSearch = signal('');
  protected readonly searchableCollection = computed(() =>
    this.filterSearchableCollection() && this.answeredSearch().length >= MIN_FILTER_LENGTH
      ? this.filterCollectionBySearchString(this.list.items(), this.answeredSearch())
      : this.list.items(),
  );

  /** Compared strictly: an item with the id "5" is not the group 5. */
  override isSelected(item: AssociationEntry, group: AssociationGroup): boolean {
    const [chosenGroup, chosenItem] = this.value;
    return !!chosenGroup && !!chosenItem && group.id === chosenGroup.id && item.id === chosenItem.id;
  }

  protected isSelectedCollection(group: AssociationGroup): boolean {
    const [chosenGroup, chosenItem] = this.value;
    if (!chosenGroup || group.id !== chosenGroup.id || group.name === this.notMentioned) return false;
    // Employees without a group stand in one whose id is null. A value without ids must not match it.
    const holdsChoice = group.id != null || chosenItem?.id != null;
    return holdsChoice && this.isGroupCanBeSelected();
  }

  /** If one entry has a picture, all names begin at the same place. */
  protected hasAvatars({ items }: AssociationGroup): boolean {
    return !!items?.some(({ avatar_url }) => avatar_url);
  }

  protected selecCollectiontItem(item: AssociationEntry, group: AssociationGroup): void {
    this.dismiss([group, item] satisfies TwoLevelAssociationValue);
  }

  protected selectCollection(group: AssociationGroup): void {
    const { id, name } = group;
    const isChoice = Number(id) > 0 || name === this.notMentioned || id === '' || id === '-1';
    this.dismiss(isChoice ? ([group, this.noItem] satisfies TwoLevelAssociationValue) : undefined);
  }

  protected override async getCollection(
    page: number,
  ): Promise<PagedCollection<AssociationGroup> | undefined> {
    const searchText = this.searchText();
    const answer = await super.getCollection(page);
    if (searchText === this.searchText()) this.answeredSearch.set(searchText);
    return answer;
  }

  protected override selectedValueForCollection(): unknown {
    const [groupKey, itemKey] = this.levelKeys();
    const [group, item] = this.value;
    return { [groupKey]: group?.id, [itemKey]: item?.id };
  }

  private get value(): Partial<TwoLevelAssociationValue> {
    return (this.selectedItem() ?? []) as Partial<TwoLevelAssociationValue>;
  }

  private isGroupCanBeSelected(): boolean {
    const [, item] = this.value;
    return !this.selectOnlySingleGroupOrItem() || !item || Number(item.id) > 0;
  }

  /** A group that is found by its own name keeps all of its items. */
  private filterCollectionBySearchString(groups: AssociationGroup[], searchText: string): AssociationGroup[] {
    const isFound = (name: unknown) =>
      this.searchByWordsService.hasSearchContent(searchText, (name ?? '') as string);
    return groups.flatMap((group) => {
      if (isFound(group.name)) return [group];
      const items = (group.items ?? []).filter((item) =>
        isFound((item as Record<string, unknown>)[this.nameProp()]),
      );
      return items.length ? [{ ...group, items }] : [];
    });
  }
}
