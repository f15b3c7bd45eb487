import { inject, Injectable, Injector, type Type } from '@angular/core';
import { type CanDismiss, ModalPages } from '@app/core/ui/modal-pages';
import type {
  CustomParameter,
  CustomParameterChange,
  CustomParameterFieldType,
} from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';

/** Opens the editor for a parameter's type. Parameters with values from a directory have another editor. */
@Injectable({ providedIn: 'root' })
export class CustomParameterEditors {
  private readonly customParamsService = inject(CustomParamsService);
  private readonly injector = inject(Injector);
  private readonly modalPages = inject(ModalPages);

  /** Returns null when the agent went back. */
  async edit(
    parameter: CustomParameter,
    canDismiss?: CanDismiss<CustomParameterChange>,
  ): Promise<CustomParameterChange | null> {
    const { field_type } = parameter;
    if (field_type === 'ftdate' || field_type === 'ftdatetime') return this.pickDate(parameter, canDismiss);
    const editor = await loadEditor(field_type);
    const options = { ...this.customParamsService.modalOptions(field_type), returnsAtOnce: true };
    const inputs = { selectedParameter: parameter };
    return (await this.modalPages.open(editor, inputs, { ...options, canDismiss })) ?? null;
  }

  private async pickDate(
    parameter: CustomParameter,
    canDismiss?: CanDismiss<CustomParameterChange>,
  ): Promise<CustomParameterChange | null> {
    const { CustomParamsDatePicker } = await import('@kit/date-time/custom-params-date-picker');
    return this.injector.get(CustomParamsDatePicker).edit(parameter, { canDismiss });
  }
}

async function loadEditor(fieldType: CustomParameterFieldType): Promise<Type<unknown>> {
  switch (fieldType) {
    case 'ftselect':
    case 'ftmultiselect':
      return import('@kit/custom-parameters/lib-select-custom-parameter-edit-modal.component').then(
        (m) => m.LibSelectCustomParameterEditModalComponent,
      );
    case 'ftsignature':
      return import('@app/modals/custom-parameter/signature-modal.component').then(
        (m) => m.SignatureModalComponent,
      );
    default:
      return import('@app/modals/custom-parameter/custom-parameter-modal.component').then(
        (m) => m.CustomParameterModalComponent,
      );
  }
}
