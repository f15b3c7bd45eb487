import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  type Type,
} from '@angular/core';
import { QueuedActionButtonComponent } from '@app/components/async-action-state-indicator/queued-action-button.component';
import { SignatureViewer } from '@app/components/async-actions/signature-viewer';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { injectLater } from '@app/core/ui/inject-later';
import type { ActionStream } from '@app/models/offline-actions/async-action';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import type {
  CustomParameter,
  CustomParameterChange,
  ShownParameter,
} from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';
import { LibValuePresenterComponent } from '@kit/custom-parameters/lib-value-presenter.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { CustomParameterEditors } from './custom-parameter-editors';
import type { DirectoryParameterChange } from './directory-parameter-change';
import type { SaveParameterChange } from './save-parameter-change';

/** One custom parameter. A tap opens its editor; the page saves the new value. */
@Component({
  selector: 'app-custom-parameter-item',
  imports: [AsyncPipe, LibSelectFieldComponent, LibValuePresenterComponent, QueuedActionButtonComponent],
  template: `
    @let action = pendingEdit() | async;
    @let shown = action?.mappedIssueParameter ?? parameter();
    <lib-select-field
      [class.outline]="withBorder()"
      [title]="parameter().name"
      [titleIcons]="titleIconsVisible() && parameter().required ? REQUIRED_MARK : []"
      [valuePresent]="customParamsService.isValuePresent(shown)"
      [resetHidden]="true"
      [canChange]="canChange() && !action"
      [rightIcon]="editIcon()"
      [error]="error()"
      (click)="changeCustomParameter()"
    >
      @if (action && action.state !== State.SUCCESS) {
        <app-queued-action-button left [action]="action" [label]="action.name" />
      }
      <lib-value-presenter value [parameter]="shown" (click)="showCustomParameter($event, shown)" />
    </lib-select-field>
  `,
  styles: `
    :host {
      display: block;
    }
    app-queued-action-button {
      align-self: flex-start;
      margin-top: 6px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomParameterItemComponent {
  protected readonly customParamsService = inject(CustomParamsService);
  private readonly customParameterEditors = inject(CustomParameterEditors);
  private readonly directoryParameterModal = injectLater(() =>
    import('@app/modals/custom-parameter/directory-parameter-modal').then((m) => m.DirectoryParameterModal),
  );
  private readonly signatureViewer = inject(SignatureViewer);
  private readonly destroyRef = inject(DestroyRef);

  readonly parameter = input.required<CustomParameter>();
  readonly canUpdateParameters = input(false);
  readonly error = input<string>();
  readonly titleIconsVisible = input(false);
  readonly withBorder = input(false);
  readonly save = input<SaveParameterChange>();
  /** An edit of this parameter that waits to be sent. */
  readonly asyncAction = input<ActionStream<IssueParameterEditAsyncAction>>();

  readonly parameterChanged = output<CustomParameterChange>();
  readonly directoryParameterChanged = output<DirectoryParameterChange>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly State = AsyncActionState;

  protected readonly canChange = computed(() => this.parameter().editable && this.canUpdateParameters());
  protected readonly editIcon = computed(() => editIconOf(this.parameter()));
  protected readonly pendingEdit = computed(() => {
    const action$ = this.asyncAction();
    return action$?.value.state === AsyncActionState.SUCCESS ? undefined : action$;
  });

  private isEditorOpen = false;

  protected async changeCustomParameter(): Promise<void> {
    if (!this.canChange() || this.pendingEdit() || this.isEditorOpen) return;
    this.isEditorOpen = true;
    try {
      await (isDirectoryFieldType(this.parameter().field_type)
        ? this.changeDirectoryParameter()
        : this.changeOrdinaryParameter());
    } finally {
      this.isEditorOpen = false;
    }
  }

  /** A signature is too small to be read in its row. */
  protected showCustomParameter(event: Event, shown: ShownParameter): void {
    if (shown.field_type !== 'ftsignature' || !shown.value) return;
    event.stopPropagation();
    void this.signatureViewer.open(shown);
  }

  private async changeOrdinaryParameter(): Promise<void> {
    const [parameter, save] = [this.parameter(), this.save()];
    const canDismiss = save && ((change: CustomParameterChange) => save(change, parameter));
    const change = await this.customParameterEditors.edit(parameter, canDismiss);
    if (change && !this.destroyRef.destroyed) this.parameterChanged.emit(change);
  }

  private async changeDirectoryParameter(): Promise<void> {
    const parameter = this.parameter();
    const selection = await (await this.directoryParameterModal()).open(parameter, this.save());
    if (!selection || this.destroyRef.destroyed) return;
    this.directoryParameterChanged.emit({
      ...selection,
      code: parameter.code,
      oldValue: parameter.value,
      oldValueNames: (parameter.value_names ?? {}) as Record<string, string>,
    });
  }
}

function editIconOf({ field_type }: CustomParameter): Type<BaseIconComponent> {
  if (field_type.startsWith('ftdate')) return CalendarIconComponent;
  if (/^ft(multi)?select/.test(field_type)) return Dropdown16IconComponent;
  return PenOutline24IconComponent;
}
