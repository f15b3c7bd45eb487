import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { PickerRows, STEP } from '@app/core/lists/picker-rows';
import { NetworkService } from '@app/core/network/network.service';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { type PagedCollection } from '@app/models/paged';
import { ClientService } from '@app/services/clients/client.service';
import { TranslatePipe } from '@ngx-translate/core';
import type { AssociationEntry, AssociationGroup, AssociationPageAnswer } from './association';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';

/** How many items of a group are shown at a time with `withGroupItemsPagination`. */
const PER_PAGE = 20;

/**
 * Chooses records from a list of the server. Closes with the chosen entry, or with a list in multiple choice. An empty
 * list clears the value; without a result the agent went back, and the value stays.
 */
@Component({
  selector: 'page-modal-association',
  imports: [AssociationRowComponent, PickerFrameComponent, TranslatePipe],
  templateUrl: './association-modal.component.html',
  styleUrl: './association-modal.component.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssociationModalComponent implements OnInit {
  private readonly clientService = inject(ClientService);
  private readonly networkService = inject(NetworkService);
  private readonly ownModal = injectOwnModal();

  /** The title, or the placeholder of the search field. */
  readonly title = input('');
  readonly nameProp = input('name');
  /** The value in single choice. */
  readonly selectedItem = input<unknown>();
  /** The value in multiple choice. Records with only an `id` are enough. */
  readonly selectedItems = input<readonly AssociationEntry[]>([]);
  readonly multiple = input(false);
  readonly grouped = input(false);
  readonly collectionUrl = input('');
  readonly withSearch = input(true);
  readonly includeBlank = input(true);
  readonly withInactive = input(true);
  readonly active = input(true);
  /** More parameters of the request. They replace those of the picker with the same name. */
  readonly additionalOptions = input<Record<string, unknown>>();
  readonly withGroupItemsPagination = input(false);
  readonly isGroupsSelectable = input(true);
  /** All entries, to choose from without a network. */
  readonly offlineCollection = input<readonly AssociationGroup[]>();

  protected readonly SEARCH_DEBOUNCE = 500;
  protected readonly list = new PickerRows<AssociationGroup>(
    (page) => this.getCollection(page),
    // The phone's copy is no continuation of the server's rows.
    () => [this.searchText(), !!this.offlineCollection() && !this.networkService.hasConnection()],
  );
  protected readonly searchText = signal('');
  /** The records that were chosen before and still are, then those chosen here. */
  protected readonly currentSelectedItems = signal<AssociationEntry[]>([]);
  protected readonly groups = computed(() => this.list.items().filter(({ items }) => items?.length));

  private readonly groupPages = signal<ReadonlyMap<AssociationGroup, number>>(new Map());
  private notifiedLostConnection = false;

  ngOnInit(): void {
    this.currentSelectedItems.set([...this.selectedItems()]);
    void this.list.reload();
  }

  protected getItems(searchText: string): void {
    this.searchText.set(searchText);
    void this.list.reload();
  }

  /** Only the two-level picker uses the group. */
  isSelected(entry: AssociationEntry, _group?: AssociationGroup): boolean {
    if (this.multiple()) return this.currentSelectedItems().some(({ id }) => valueIsEqual(id, entry.id));
    const selectedItem = this.selectedItem() as AssociationEntry | null | undefined;
    return !!selectedItem && valueIsEqual(selectedItem.id, entry.id);
  }

  protected choose(entry: AssociationEntry): void {
    if (!this.multiple()) return this.dismiss(entry);
    this.currentSelectedItems.update((chosen) => {
      const others = chosen.filter(({ id }) => !valueIsEqual(id, entry.id));
      return others.length < chosen.length ? others : [...chosen, entry];
    });
  }

  protected chooseItems(): void {
    this.dismiss(this.currentSelectedItems());
  }

  protected dismiss(value?: unknown): void {
    this.ownModal.dismiss(value);
  }

  protected groupItemsCollection(group: AssociationGroup): AssociationEntry[] {
    const perPage = this.withGroupItemsPagination() ? PER_PAGE : STEP;
    return (group.items ?? []).slice(0, this.groupPage(group) * perPage);
  }

  protected isShowMoreButtonVisible(group: AssociationGroup): boolean {
    return this.groupItemsCollection(group).length < (group.items?.length ?? 0);
  }

  protected showMore(group: AssociationGroup): void {
    this.groupPages.update((pages) => new Map(pages).set(group, this.groupPage(group) + 1));
  }

  private groupPage(group: AssociationGroup): number {
    return this.groupPages().get(group) ?? 1;
  }

  protected async getCollection(page: number): Promise<PagedCollection<AssociationGroup> | undefined> {
    if (!this.networkService.hasConnection()) return this.getOfflineCollection();
    this.notifiedLostConnection = false;
    const answer = await this.clientService.getCollection<AssociationPageAnswer>(
      this.collectionUrl(),
      this.prepareCollectionOptions(page),
    );
    if (!answer) return undefined;
    const [collection, isLastPage] = answer;
    return { collection, totalCount: collection.length, totalPages: isLastPage ? page : page + 1 };
  }

  private getOfflineCollection(): PagedCollection<AssociationGroup> | undefined {
    const collection = this.offlineCollection();
    if (collection) return { collection: [...collection], totalCount: collection.length, totalPages: 1 };
    // Told only once, not at each letter that is typed.
    if (!this.notifiedLostConnection) void this.networkService.showNetworkToast();
    this.notifiedLostConnection = true;
    return undefined;
  }

  private prepareCollectionOptions(page: number): Record<string, unknown> {
    return {
      search: this.searchText(),
      page,
      selected: this.selectedValueForCollection(),
      group: this.grouped(),
      include_selected: true,
      include_blank: this.includeBlank(),
      with_inactive: this.withInactive(),
      active: this.active(),
      ...this.additionalOptions(),
    };
  }

  /** The server adds the chosen entries even if the search doesn't find them. */
  protected selectedValueForCollection(): unknown {
    const chosen = this.multiple() ? this.currentSelectedItems() : [this.selectedItem() as AssociationEntry];
    return chosen.map((entry) => entry?.id).filter((id) => id != null);
  }
}

/** An id can be a number in one place and a text in another. Every id that is no number means "none". */
function valueIsEqual(a: AssociationEntry['id'], b: AssociationEntry['id']): boolean {
  const [first, second] = [a, b].map((id) => parseInt(String(id), 10));
  return first === second || (Number.isNaN(first) && Number.isNaN(second));
}
