import { computed, inject, Injectable, signal } from '@angular/core';
import { FormErrors } from '@app/modals/form-parameters/form-errors';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';

export type NewEquipmentField =
  'typeManufacturerModel' | 'inventoryNumber' | 'serialNumber' | 'selectedInheritedData' | 'agreementIds';

/** The errors of a new item, found by the form or by the server. */
@Injectable()
export class NewEquipmentErrors extends FormErrors<NewEquipmentField> {
  protected readonly FIELDS = {
    equipment_kind: 'typeManufacturerModel',
    equipment_manufacturer: 'typeManufacturerModel',
    equipment_model: 'typeManufacturerModel',
    inventory_number: 'inventoryNumber',
    serial_number: 'serialNumber',
    parent_id: 'selectedInheritedData',
    agreement_ids: 'agreementIds',
  } as const;
  protected override readonly DIVIDER = ',';

  private readonly customParamsService = inject(CustomParamsService);

  readonly canUpdateAgreements = signal(false);
  readonly isPlaceChosen = signal(false);
  readonly isAgreementsWidgetShown = computed(() => this.canUpdateAgreements() && this.isPlaceChosen());

  /** Makes all checks, so that all messages are shown together. */
  validate(filled: { kind: boolean; place: boolean }): boolean {
    this.reset();
    const empty = this.translate.instant('validations.cant-be-empty') as string;
    const missing = this.parameters
      .list()
      .filter((parameter) => parameter.required && this.isEmpty(parameter));
    this.parameters.errors.set(Object.fromEntries(missing.map(({ code }) => [code, empty])));
    const isFilled = [
      this.setError('typeManufacturerModel', filled.kind ? '' : empty),
      this.setError('selectedInheritedData', filled.place ? '' : empty),
    ];
    return isFilled.every(Boolean) && !missing.length;
  }

  protected override isShown(field: NewEquipmentField): boolean {
    return field !== 'agreementIds' || this.isAgreementsWidgetShown();
  }

  clearParameterError(code: string): void {
    this.parameters.errors.update(({ [code]: _, ...others }) => others);
  }

  /** A required checkbox must be on. An emptied text may still hold tags of the editor. */
  private isEmpty({ field_type, value }: CustomParameter): boolean {
    if (!value) return true;
    return field_type === 'fttext' && this.customParamsService.fttextParameterIsEmpty(value as string);
  }
}
