import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type { DirectoryParameterChange } from '@app/components/custom-parameters/directory-parameter-change';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { IssueCreateFormViewModel } from '../issue-create-form.view-model';
import { isSingleChoice } from '../relation-fields-exchange';

/** The parameters of the chosen kind of work. */
@Component({
  selector: 'app-issue-create-form-custom-attributes-section',
  imports: [CustomParametersListComponent],
  template: `
    <app-custom-parameters-list
      [parameters]="vm.store.customParameters()"
      [canUpdateParameters]="true"
      [titleIconsVisible]="true"
      [withBorders]="true"
      [errors]="errors()"
      (parameterChanged)="handleParameterChange($event)"
      (directoryParameterChanged)="handleDirectoryParameterChange($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCreateFormCustomAttributesSectionComponent {
  protected readonly errors = inject(FormParameters).errors.asReadonly();
  protected readonly vm = inject(IssueCreateFormViewModel);

  protected async handleParameterChange(change: CustomParameterChange): Promise<void> {
    const [[code, value]] = Object.entries(change);
    await this.change(code, value);
  }

  protected async handleDirectoryParameterChange(change: DirectoryParameterChange): Promise<void> {
    const { code, value, valueNames } = change;
    this.vm.store.updateCustomParameterValueNames(code, valueNames);
    await this.change(code, value);
  }

  private async change(code: string, value: unknown): Promise<void> {
    const { store, validations } = this.vm;
    validations.clearParameterError(code);
    const changes = { customParameters: { ...store.values().customParameters, [code]: value } };
    const parameter = store.customParameters().find((other) => other.code === code);
    if (parameter && isSingleChoice(parameter)) await this.vm.choose(changes);
    else store.updateValues(changes);
  }
}
