import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { ModalPages } from '@app/core/ui/modal-pages';
import { classesOf, type EquipmentClasses, type MultilevelSelection } from './multilevel-selection';

/** Chooses the kind, manufacturer and model of equipment. */
@Injectable({ providedIn: 'root' })
export class EquipmentClassPicker {
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);

  /** @param accept returns false to refuse a choice. The picker then stays open. */
  async choose(
    current: EquipmentClasses,
    accept: (chosen: EquipmentClasses) => Promise<boolean> = () => Promise.resolve(true),
  ): Promise<EquipmentClasses | undefined> {
    if (!this.networkService.hasConnection(true)) return undefined;
    const { EquipmentKindManufacturerModelEditPopoverComponent: Popover } =
      await import('./equipment-kind-manufacturer-model-edit-popover.component');
    const selection = await this.modalPages.open<MultilevelSelection>(
      Popover,
      {
        selectedKind: current.equipmentKind,
        selectedManufacturer: current.equipmentManufacturer,
        selectedModel: current.equipmentModel,
      },
      { canDismiss: (chosen) => accept(classesOf(chosen)) },
    );
    return selection && classesOf(selection);
  }
}
