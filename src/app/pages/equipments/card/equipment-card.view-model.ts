import { inject, Injectable } from '@angular/core';
import { RecordsToEdit } from '@app/core/records/records-to-edit';
import { ShownRecord } from '@app/core/records/shown-record';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';
import type { Equipment, EquipmentPlace } from '@app/models/equipment';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import type { Outcome } from '@kit/http/outcome';

/** The equipment item of one open card. Lists and other cards hear of changes by themselves. */
@Injectable()
export class EquipmentCardViewModel {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly recordsToEdit = inject(RecordsToEdit);
  private readonly repository = inject(EquipmentsRepository);

  readonly shown = new ShownRecord('equipment', (number) => this.repository.openEquipment(number));
  readonly equipment = this.shown.record;

  /** Returns the server's latest version, for editors. */
  equipmentToEdit(): Promise<Equipment | null> {
    return this.recordsToEdit.latest(this.shown);
  }

  /** Returns whether the server has accepted the change. If not, the agent has been told why. */
  updateEquipment(patch: object): Promise<boolean> {
    return this.update((number) => this.repository.updateEquipment(number, patch));
  }

  /** The item's contracts, without undoing what others have changed meanwhile. */
  async updateAgreements(opened: Equipment, agreement_ids: number[]): Promise<boolean> {
    const patch = await this.recordsToEdit.ownChanges(this.shown, agreementsOf, agreementsOf(opened), {
      agreement_ids,
    });
    return !!patch && this.updateEquipment(patch);
  }

  async updateParameter(change: CustomParameterChange, opened: CustomParameter): Promise<boolean> {
    const custom_parameters = await this.recordsToEdit.ownParameter(this.shown, opened, change);
    return !!custom_parameters && this.updateEquipment({ custom_parameters });
  }

  updateEquipmentInheritance(inheritance: EquipmentPlace): Promise<boolean> {
    return this.update((number) => this.repository.updateEquipmentInheritance(number, { inheritance }));
  }

  private async update(send: (number: number) => Promise<Outcome>): Promise<boolean> {
    const equipment = this.equipment();
    if (!equipment) return false;
    const outcome = await this.loaderProvider.during(() => send(equipment.sequentialId));
    return outcome.kind === 'done';
  }
}

const agreementsOf = ({ agreements }: Equipment) => ({
  agreement_ids: (agreements ?? []).map(({ id }) => id),
});
