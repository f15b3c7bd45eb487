import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import type { ActionStream } from '@app/services/offline-actions/actions/async-action';
import type { IssueParameterEditAsyncAction } from '@app/services/offline-actions/actions/issue-parameter-edit.async-action';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';
import { LibValuePresenterComponent } from '@kit/custom-parameters/lib-value-presenter.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import type { DirectoryParameterChange } from './directory-parameter-change';

/** The custom parameters of a record, one under the other. */
@Component({
  selector: 'app-custom-parameters-list',
  imports: [LibSelectFieldComponent, LibValuePresenterComponent],
  template: `
    @for (parameter of parameters(); track parameter.code) {
      <lib-select-field
        [class.outline]="withBorders()"
        [title]="parameter.name"
        [titleIcons]="titleIconsVisible() && parameter.required ? REQUIRED_MARK : []"
        [valuePresent]="customParamsService.isValuePresent(parameter)"
        [resetHidden]="true"
        [canChange]="false"
        [error]="errors()[parameter.code]"
      >
        <lib-value-presenter value [parameter]="parameter" />
      </lib-select-field>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomParametersListComponent {
  protected readonly customParamsService = inject(CustomParamsService);

  readonly parameters = input<readonly CustomParameter[]>([]);
  readonly canUpdateParameters = input(false);
  /** Edits that wait to be sent. */
  readonly asyncActions = input<readonly ActionStream<IssueParameterEditAsyncAction>[]>([]);
  /** By code. */
  readonly errors = input<Readonly<Record<string, string>>>({});
  readonly titleIconsVisible = input(false);
  readonly withBorders = input(false);

  readonly parameterChanged = output<CustomParameterChange>();
  readonly directoryParameterChanged = output<DirectoryParameterChange>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
}
