import { inject, Injectable, type InputSignal, type InputSignalWithTransform } from '@angular/core';
import { type CanDismiss, ModalPages } from '@app/core/ui/modal-pages';
import type { TreeCollectionItem } from '@app/models/tree-page';
import type { AssociationEntry, AssociationGroup } from '../association/association';
import type { AssociationModalComponent } from '../association/association-modal.component';
import type { TwoLevelAssociationModalComponent } from '../association/two-level-association-modal.component';
import type { LoadTreeLevel } from '@app/core/lists/tree-level';
import type { TreeSelectComponent } from '../tree-select/tree-select.component';

/** What a screen may set of a component. */
type InputsOf<C> = {
  [
    Name in keyof C as C[Name] extends InputSignalWithTransform<infer _R, infer _W> ? Name : never
  ]?: C[Name] extends InputSignal<infer Value> ? Value : never;
};

type AssociationInputs = Omit<InputsOf<AssociationModalComponent>, 'multiple'>;

type TwoLevelInputs = Omit<InputsOf<TwoLevelAssociationModalComponent>, 'multiple' | 'grouped'> & {
  levelKeys: readonly [group: string, item: string];
};

type TreeInputs = Omit<InputsOf<TreeSelectComponent>, 'multiple'> & { loadCollection: LoadTreeLevel };

/** Opens the pickers. They answer undefined when the agent went back, which leaves a value as it is. */
@Injectable({ providedIn: 'root' })
export class PickersController {
  private readonly modalPages = inject(ModalPages);

  async chooseEntry<Entry extends AssociationEntry>(inputs: AssociationInputs): Promise<Entry | undefined> {
    const { AssociationModalComponent } = await import('../association/association-modal.component');
    return this.modalPages.open<Entry>(AssociationModalComponent, inputs);
  }

  /** An empty list means that the agent wants none. */
  async chooseEntries<Entry extends AssociationEntry>(
    inputs: AssociationInputs,
  ): Promise<Entry[] | undefined> {
    const { AssociationModalComponent } = await import('../association/association-modal.component');
    return this.modalPages.open<Entry[]>(AssociationModalComponent, { ...inputs, multiple: true });
  }

  /** A group chosen alone comes with an item whose id is -1. */
  async chooseGroupAndItem<Group extends AssociationGroup, Item extends AssociationEntry>(
    inputs: TwoLevelInputs,
  ): Promise<[Group, Item] | undefined> {
    const { TwoLevelAssociationModalComponent } =
      await import('../association/two-level-association-modal.component');
    return this.modalPages.open<[Group, Item]>(TwoLevelAssociationModalComponent, inputs);
  }

  async chooseFromTree(
    inputs: TreeInputs,
    canDismiss?: CanDismiss<TreeCollectionItem>,
  ): Promise<TreeCollectionItem | undefined> {
    const { TreeSelectComponent } = await import('../tree-select/tree-select.component');
    return this.modalPages.open(TreeSelectComponent, inputs, { canDismiss });
  }

  /** An empty list means that the agent wants none. */
  async chooseSeveralFromTree(
    inputs: TreeInputs,
    canDismiss?: CanDismiss<TreeCollectionItem[]>,
  ): Promise<TreeCollectionItem[] | undefined> {
    const { TreeSelectComponent } = await import('../tree-select/tree-select.component');
    return this.modalPages.open(TreeSelectComponent, { ...inputs, multiple: true }, { canDismiss });
  }
}
