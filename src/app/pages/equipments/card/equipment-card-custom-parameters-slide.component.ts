import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type { SaveParameterChange } from '@app/components/custom-parameters/save-parameter-change';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { LibContentToggleComponent } from '@kit/presenters/lib-content-toggle.component';
import { EquipmentCardViewModel } from './equipment-card.view-model';

/** The custom parameters of an equipment item. */
@Component({
  selector: 'app-equipment-card-custom-parameters-slide',
  imports: [CustomParametersListComponent, LibContentToggleComponent],
  template: `
    <lib-content-toggle>
      <app-custom-parameters-list
        [parameters]="parameters()"
        [canUpdateParameters]="canUpdate()"
        [save]="save"
      />
    </lib-content-toggle>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentCardCustomParametersSlideComponent {
  private readonly vm = inject(EquipmentCardViewModel);

  protected readonly canUpdate = computed(() => !!this.vm.equipment()?.canUpdateCustomParam);
  protected readonly parameters = computed(() =>
    (this.vm.equipment()?.parameters ?? []).map(
      ({ code, name, fieldType, fieldTypeValues, value, required, ...directory }): CustomParameter => ({
        code,
        name,
        value,
        required: !!required,
        field_type: fieldType,
        field_type_values: fieldTypeValues,
        directory_code: directory.directoryCode,
        value_names: directory.valueNames,
        editable: this.canUpdate(),
      }),
    ),
  );

  protected readonly save: SaveParameterChange = (change, opened) => this.vm.updateParameter(change, opened);
}
