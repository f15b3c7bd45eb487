import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
} from '@angular/core';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { EquipmentTreeNode } from '@app/models/client-relations';
import type { PagedCollection } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import { ClientManager } from '@app/services/clients/client-manager';
import { TranslatePipe } from '@ngx-translate/core';
import { EquipmentTree, toggled } from './equipment-tree';
import { EquipmentsListItemComponent } from './equipments-list-item.component';
import { LevelEndComponent } from './level-end.component';

const MIN_SEARCH_LENGTH = 2;

/**
 * Chooses equipment from the tree that the server offers for a client, contract and place. Closes with the ids, or
 * without a result when the agent went back.
 */
@Component({
  selector: 'equipments-hierarchy',
  imports: [EquipmentsListItemComponent, LevelEndComponent, PickerFrameComponent, TranslatePipe],
  templateUrl: './equipments-hierarchy-modal.component.html',
  styleUrl: './equipments-hierarchy-modal.component.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentsHierarchyModalComponent implements OnInit {
  private readonly relationFieldsRepository = inject(RelationFieldsRepository);
  /** Belongs to the editor that opened the picker. Needed when each choice changes what the tree offers. */
  private readonly clientManager = inject(ClientManager, { optional: true });
  private readonly ownModal = injectOwnModal();

  readonly selected = input<readonly number[]>([]);
  readonly collectionParams = input<ServerRecord>({});
  /** Returns to the first offer when nothing is chosen any more. */
  readonly useInitialParametersOnly = input(false);
  /** Equipment that was chosen before can't be dropped. */
  readonly isUncheckBlocked = input(false);
  /** The offer doesn't depend on the choice. */
  readonly isCollectionParamsFixed = input(false);

  protected readonly SEARCH_DEBOUNCE = 500;
  protected readonly tree = new EquipmentTree(
    (page, parentId) => this.getCollection(page, parentId),
    () => this.searchText(),
  );
  protected readonly searchText = signal('');
  protected readonly chosenIds = computed(() => new Set(this.chosen()));
  protected readonly fixedIds = computed(() => new Set(this.isUncheckBlocked() ? this.selected() : []));

  private readonly chosen = linkedSignal(() => this.selected());
  private readonly params = linkedSignal(() => this.collectionParams());
  private latestChoice = 0;

  ngOnInit(): void {
    void this.tree.root.reload();
  }

  protected doSearch(searchText: string): void {
    this.searchText.set(searchText);
    void this.tree.root.reload();
  }

  protected async onSelectItem(node: EquipmentTreeNode): Promise<void> {
    const chosen = toggled(this.chosen(), node);
    if ([...this.fixedIds()].some((id) => !chosen.includes(id))) return;
    this.chosen.set(chosen);
    if (!this.isCollectionParamsFixed()) await this.reloadCollectionParams(chosen);
  }

  protected submit(): void {
    this.close(this.chosen());
  }

  protected close(answer?: readonly number[]): void {
    this.ownModal.dismiss(answer);
  }

  private async reloadCollectionParams(chosen: readonly number[]): Promise<void> {
    const choice = ++this.latestChoice;
    const params = await this.clientManager?.getEquipmentsCollectionOption(chosen);
    if (choice !== this.latestChoice) return;
    if (params) {
      this.params.set(params);
      void this.tree.root.reload();
    }
    if (!chosen.length && this.useInitialParametersOnly()) this.params.set(this.collectionParams());
  }

  private getCollection(
    page: number,
    parentId?: number,
  ): Promise<PagedCollection<EquipmentTreeNode> | undefined> {
    const search = this.searchText();
    return this.relationFieldsRepository.getEquipmentTree({
      ...(parentId === undefined && search.length >= MIN_SEARCH_LENGTH && { search }),
      ...(parentId !== undefined && { parent_id: parentId }),
      ...this.params(),
      page,
    });
  }
}
