import { computed, inject, Injectable, signal } from '@angular/core';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { EquipmentClasses } from '@app/modals/equipment-classes/multilevel-selection';
import type { AssociationEntry } from '@app/modals/association/association';
import type { EquipmentPlace } from '@app/models/equipment';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/** A contract in the form in which the picker returns it. */
export type ChosenAgreement = AssociationEntry & { title?: string; indicationClassName?: string };

/** Everything that was entered in the form for new equipment. */
@Injectable()
export class NewEquipmentFormModel {
  private readonly parameters = inject(FormParameters);

  readonly classes = signal<EquipmentClasses>({});
  readonly inventoryNumber = signal('');
  readonly serialNumber = signal('');
  readonly selectedInheritedData = signal<EquipmentPlace | undefined>(undefined);
  readonly agreements = signal<readonly ChosenAgreement[]>([]);

  /** The number of the client at whose place the item will stand. */
  readonly selectedCompanyId = computed(() => companyOf(this.selectedInheritedData()));

  /** Entered values are kept, unless the new parameter brings a value. */
  setParameters(definitions: readonly CustomParameter[]): void {
    const known = new Map(this.parameters.list().map((parameter) => [parameter.code, parameter]));
    this.parameters.list.set(
      definitions.map((definition) => {
        const entered = known.get(definition.code);
        const { value, value_names } =
          hasValue(definition.value) || !hasValue(entered?.value) ? definition : entered!;
        // A parameter that can't be changed later can be filled in now.
        return { ...definition, value, value_names, editable: true };
      }),
    );
  }

  serializeForm() {
    const { equipmentKind, equipmentManufacturer, equipmentModel } = this.classes();
    return {
      equipment_kind_id: equipmentKind?.id,
      equipment_manufacturer_id: equipmentManufacturer?.id,
      equipment_model_id: equipmentModel?.id,
      inventory_number: this.inventoryNumber(),
      serial_number: this.serialNumber(),
      inherited_data: this.selectedInheritedData(),
      agreement_ids: this.agreements().map(({ id }) => id),
      custom_parameters: Object.fromEntries(this.parameters.list().map(({ code, value }) => [code, value])),
    };
  }
}

export const companyOf = (place?: EquipmentPlace): number | undefined =>
  place?.fullpath?.find(({ type }) => type === 'company')?.sequential_id;

const hasValue = (value: unknown): boolean =>
  value != null && value !== '' && !(Array.isArray(value) && !value.length);
