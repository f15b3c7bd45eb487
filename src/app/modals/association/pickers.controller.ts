import {
  inject,
  Injectable,
  type InputSignal,
  type InputSignalWithTransform,
  type Type,
} from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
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
  private readonly modalController = inject(ModalController);

  private isOpening = false;

  async chooseEntry<Entry extends AssociationEntry>(inputs: AssociationInputs): Promise<Entry | undefined> {
    const { AssociationModalComponent } = await import('./association-modal.component');
    return this.open<Entry>(AssociationModalComponent, inputs);
  }

  /** An empty list means that the agent wants none. */
  async chooseEntries<Entry extends AssociationEntry>(
    inputs: AssociationInputs,
  ): Promise<Entry[] | undefined> {
    const { AssociationModalComponent } = await import('./association-modal.component');
    return this.open<Entry[]>(AssociationModalComponent, { ...inputs, multiple: true });
  }

  /** A group chosen alone comes with an item whose id is -1. */
  async chooseGroupAndItem<Group extends AssociationGroup, Item extends AssociationEntry>(
    inputs: Omit<InputsOf<TwoLevelAssociationModalComponent>, 'multiple' | 'grouped'>,
  ): Promise<[Group, Item] | undefined> {
    const { TwoLevelAssociationModalComponent } = await import('./two-level-association-modal.component');
    return this.open<[Group, Item]>(TwoLevelAssociationModalComponent, inputs);
  }

  private async open<Answer>(component: Type<unknown>, componentProps: object): Promise<Answer | undefined> {
    // A field that is tapped twice opens one picker.
    if (this.isOpening) return undefined;
    this.isOpening = true;
    try {
      const modal = await this.modalController.create({ component, componentProps: { ...componentProps } });
      await modal.present();
      this.isOpening = false;
      return (await modal.onDidDismiss<Answer>()).data;
    } finally {
      this.isOpening = false;
    }
  }
}
