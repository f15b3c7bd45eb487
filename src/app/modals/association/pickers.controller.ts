import { inject, Injectable, type InputSignal, type InputSignalWithTransform } from '@angular/core';
import { ModalPages } from '@app/services/ui/modal-pages';
import type { AssociationEntry, AssociationGroup } from './association';
import type { AssociationModalComponent } from './association-modal.component';
import type { TwoLevelAssociationModalComponent } from './two-level-association-modal.component';

/** What a screen may set of a component. */
type InputsOf<C> = {
  [
    Name in keyof C as C[Name] extends InputSignalWithTransform<infer _R, infer _W> ? Name : never
  ]?: C[Name] extends InputSignal<infer Value> ? Value : never;
};

type AssociationInputs = Omit<InputsOf<AssociationModalComponent>, 'multiple'>;

/** Opens the pickers. They answer undefined when the agent went back, which leaves a value as it is. */
@Injectable({ providedIn: 'root' })
export class PickersController {
  private readonly modalPages = inject(ModalPages);

  async chooseEntry<Entry extends AssociationEntry>(inputs: AssociationInputs): Promise<Entry | undefined> {
    const { AssociationModalComponent } = await import('./association-modal.component');
    return this.modalPages.open<Entry>(AssociationModalComponent, inputs);
  }

  /** An empty list means that the agent wants none. */
  async chooseEntries<Entry extends AssociationEntry>(
    inputs: AssociationInputs,
  ): Promise<Entry[] | undefined> {
    const { AssociationModalComponent } = await import('./association-modal.component');
    return this.modalPages.open<Entry[]>(AssociationModalComponent, { ...inputs, multiple: true });
  }

  /** A group chosen alone comes with an item whose id is -1. */
  async chooseGroupAndItem<Group extends AssociationGroup, Item extends AssociationEntry>(
    inputs: Omit<InputsOf<TwoLevelAssociationModalComponent>, 'multiple' | 'grouped'>,
  ): Promise<[Group, Item] | undefined> {
    const { TwoLevelAssociationModalComponent } = await import('./two-level-association-modal.component');
    return this.modalPages.open<[Group, Item]>(TwoLevelAssociationModalComponent, inputs);
  }
}
