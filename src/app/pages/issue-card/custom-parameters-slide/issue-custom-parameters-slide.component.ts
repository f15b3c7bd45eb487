import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type { DirectoryParameterChange } from '@app/components/custom-parameters/directory-parameter-change';
import type { SaveParameterChange } from '@app/components/custom-parameters/save-parameter-change';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import {
  IssueParameterEditAsyncAction,
  type ParameterInput,
} from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { LibContentToggleComponent } from '@kit/presenters/lib-content-toggle.component';
import { map } from 'rxjs';
import { IssueCardViewModel } from '../issue-card.view-model';

type EditedValue = Pick<ParameterInput, 'value' | 'oldValue' | 'valueNames' | 'oldValueNames'>;

/** The ticket's custom parameters. An edit always goes to the queue of offline actions. */
@Component({
  selector: 'app-issue-custom-parameters-slide',
  imports: [CustomParametersListComponent, LibContentToggleComponent],
  template: `
    <lib-content-toggle (contentToggled)="contentToggled.emit()">
      <app-custom-parameters-list
        [parameters]="parameters()"
        [asyncActions]="asyncActions()"
        [canUpdateParameters]="canUpdateParameters()"
        [save]="save"
        (directoryParameterChanged)="handleDirectoryParameterChange($event)"
      />
    </lib-content-toggle>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCustomParametersSlideComponent {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vm = inject(IssueCardViewModel);

  readonly contentToggled = output();

  private readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly parameters = toSignal(this.vm.filteredIssueAttributes$, { requireSync: true });
  protected readonly canUpdateParameters = computed(() =>
    this.permissionsService.hasPermission('update_custom_parameters', this.issue()),
  );
  protected readonly asyncActions = toSignal(
    this.asyncActionsQueue
      .filterActionsByType(AsyncActionType.ISSUE_PARAMETER_EDIT)
      .pipe(map((actions) => actions.filter(({ value }) => this.isOfIssue(value)))),
    { requireSync: true },
  );

  /** Choices from a directory come by the event below, with their names. */
  protected readonly save: SaveParameterChange = (change, { code, field_type, value: oldValue }) => {
    if (!isDirectoryFieldType(field_type)) this.addToQueue(code, { value: change[code], oldValue });
    return Promise.resolve(true);
  };

  protected handleDirectoryParameterChange({ code, ...edited }: DirectoryParameterChange): void {
    this.addToQueue(code, edited);
  }

  private addToQueue(code: string, edited: EditedValue): void {
    const issue = this.vm.issue;
    const parameter = issue?.parameters.find((other) => other.code === code);
    if (!issue || !parameter) return;
    const { name, field_type: fieldType } = parameter;
    const { sequential_id: issueSequentialId, title: issueTitle } = issue;
    this.asyncActionsQueue.add(
      new IssueParameterEditAsyncAction().initializeFromParameter({
        ...{ code, name, fieldType, issueSequentialId, issueTitle },
        ...edited,
      }),
    );
  }

  private isOfIssue({ issueSequentialId }: IssueParameterEditAsyncAction): boolean {
    return issueSequentialId === this.vm.issueSequentialId;
  }
}
