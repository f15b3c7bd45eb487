import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { ActionStream } from '@app/models/offline-actions/async-action';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { CustomParameterItemComponent } from './custom-parameter-item.component';
import type { DirectoryParameterChange } from './directory-parameter-change';
import type { SaveParameterChange } from './save-parameter-change';

/** The custom parameters of a record, one under the other. */
@Component({
  selector: 'app-custom-parameters-list',
  imports: [CustomParameterItemComponent],
  template: `
    @for (parameter of parameters(); track parameter.code) {
      <app-custom-parameter-item
        [parameter]="parameter"
        [canUpdateParameters]="canUpdateParameters()"
        [titleIconsVisible]="titleIconsVisible()"
        [withBorder]="withBorders()"
        [error]="errors()[parameter.code]"
        [save]="save()"
        [asyncAction]="getAsyncActionByParameterCode(parameter.code)"
        (parameterChanged)="parameterChanged.emit($event)"
        (directoryParameterChanged)="directoryParameterChanged.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }
    /* Without parameters a form must not leave a gap for them. */
    :host(:empty) {
      display: none;
    }
    :host(.with-borders) {
      gap: 10px;
    }
    /* The same distance from the title as that of other facts. */
    :host(:not(.with-borders)) {
      margin-top: 6px;
    }
    /* The rows have a padding of their own. Without the card's padding their texts are aligned with the card's. */
    :host(:not(.with-borders)) app-custom-parameter-item {
      margin-inline: calc(-1 * var(--card-padding));
    }
  `,
  host: { '[class.with-borders]': 'withBorders()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomParametersListComponent {
  readonly parameters = input<readonly CustomParameter[]>([]);
  readonly canUpdateParameters = input(false);
  /** Edits that wait to be sent, newest first. */
  readonly asyncActions = input<readonly ActionStream<IssueParameterEditAsyncAction>[]>([]);
  /** By code. */
  readonly errors = input<Readonly<Record<string, string>>>({});
  readonly titleIconsVisible = input(false);
  readonly withBorders = input(false);
  /** Saves a new value while the editor is still open. Without it the page only gets the new values. */
  readonly save = input<SaveParameterChange>();

  readonly parameterChanged = output<CustomParameterChange>();
  readonly directoryParameterChanged = output<DirectoryParameterChange>();

  protected getAsyncActionByParameterCode(
    code: string,
  ): ActionStream<IssueParameterEditAsyncAction> | undefined {
    return this.asyncActions().find(({ value }) => value.code === code);
  }
}
