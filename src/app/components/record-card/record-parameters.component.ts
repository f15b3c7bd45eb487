import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type { RecordParameter } from '@app/models/record-parameter';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { LibContentToggleComponent } from '@kit/presenters/lib-content-toggle.component';

/** The custom fields of a record, for reading only. */
@Component({
  selector: 'app-record-parameters',
  imports: [CustomParametersListComponent, LibContentToggleComponent],
  template: `
    <lib-content-toggle><app-custom-parameters-list [parameters]="shown()" /></lib-content-toggle>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecordParametersComponent {
  readonly parameters = input.required<readonly RecordParameter[]>();

  protected readonly shown = computed(() => this.parameters().map(toReadOnly));
}

function toReadOnly({ code, name, fieldType, value }: RecordParameter): CustomParameter {
  return {
    code,
    name,
    field_type: fieldType,
    field_type_values: [],
    value,
    editable: false,
    required: false,
  };
}
