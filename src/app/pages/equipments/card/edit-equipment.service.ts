import { inject, Injectable } from '@angular/core';
import { ToastsService } from '@app/core/ui/toasts.service';
import { EquipmentFormsRepository } from '@app/data/repositories/equipment-forms.repository';
import { agreementOptions } from '@app/modals/equipments-new/agreement-options';
import { EquipmentClassPicker } from '@app/modals/equipment-classes/equipment-class.picker';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { AssociationEntry } from '@app/modals/association/association';
import type { Equipment } from '@app/models/equipment';
import type { TreeCollectionItem } from '@app/models/tree-page';
import { TranslateService } from '@ngx-translate/core';
import { EquipmentCardViewModel } from './equipment-card.view-model';

type UpdateRight = Extract<keyof Equipment, `canUpdate${string}`>;
type NumberField = 'serial-number' | 'inventory-number';

/**
 * Opens the editors of an equipment card. Each stays open until the server has accepted the change, so that nothing
 * entered is lost.
 */
@Injectable()
export class EditEquipmentService {
  private readonly classPicker = inject(EquipmentClassPicker);
  private readonly formsRepository = inject(EquipmentFormsRepository);
  private readonly pickers = inject(PickersController);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(EquipmentCardViewModel);

  /** Levels below the chosen one are emptied. */
  async changeKindManufacturerModel(): Promise<void> {
    const equipment = await this.editable('canUpdateTypeManufacturerModel');
    if (!equipment) return;
    const { equipmentKind, equipmentManufacturer, equipmentModel } = equipment;
    await this.classPicker.choose({ equipmentKind, equipmentManufacturer, equipmentModel }, (chosen) =>
      this.vm.updateEquipment({
        equipment_kind_id: chosen.equipmentKind?.id,
        equipment_manufacturer_id: chosen.equipmentManufacturer?.id ?? null,
        equipment_model_id: chosen.equipmentModel?.id ?? null,
      }),
    );
  }

  async changeLocation(): Promise<void> {
    const equipment = await this.editable('canUpdateCompanyAndMaintenanceEntity');
    if (!equipment) return;
    const inputs = {
      selected: equipment.selectedInheritedData,
      loadCollection: (params: object) =>
        this.formsRepository.getPlaces({ equipment_id: equipment.sequentialId, ...params }),
    };
    await this.pickers.chooseFromTree(inputs, (place) => this.move(equipment, place));
  }

  async changeNumber(field: NumberField): Promise<void> {
    const equipment = await this.editable('canUpdateSerialAndInventoryNumber');
    if (!equipment) return;
    const value = field === 'serial-number' ? equipment.serialNumber : equipment.inventoryNumber;
    const pageTitle = this.text(`pages.equipment-card.${field}`);
    await this.pickers.enterText({ pageTitle, value }, async (text) => {
      const isUntouched = !text && value == null;
      return isUntouched || this.vm.updateEquipment({ [field.replace('-', '_')]: text });
    });
  }

  async changeAgreements(): Promise<void> {
    const equipment = await this.editable('canUpdateAgreements');
    if (!equipment) return;
    const inputs = {
      ...agreementOptions(equipment.company?.sequentialId),
      title: this.text('defaults.search'),
      selectedItems: (equipment.agreements ?? []) as AssociationEntry[],
    };
    await this.pickers.chooseEntries(inputs, (chosen) => {
      const ids = chosen.map(({ id }) => id as number);
      return this.vm.updateAgreements(equipment, ids);
    });
  }

  /** Asks first when the item would lose its contracts at the new place. */
  private async move({ agreements }: Equipment, place: TreeCollectionItem): Promise<boolean> {
    if (!(await this.vm.updateEquipmentInheritance(place))) return false;
    const left = new Set(this.vm.equipment()?.agreements?.map(({ id }) => id));
    if (agreements?.some(({ id }) => !left.has(id))) {
      const message = this.text('pages.new-equipment.unpermitted-agreements-error');
      void this.toastsService.showActionCompleteToast({ message });
    }
    return true;
  }

  private async editable(right: UpdateRight): Promise<Equipment | undefined> {
    if (!this.vm.equipment()?.[right]) return undefined;
    const equipment = await this.vm.equipmentToEdit();
    return equipment?.[right] ? equipment : undefined;
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
