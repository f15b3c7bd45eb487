import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import { ToastsService } from '@app/core/ui/toasts.service';
import { NewTimeEntryModalComponent } from '@app/modals/new-time-entry/new-time-entry-modal.component';
import type { Issue } from '@app/models/issue';
import type { TimeEntryParams } from '@app/models/time-entry-params';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { Cancel16IconComponent } from '@kit/icons/cancel-16-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { StatusFormTimeEntryPipe } from './status-form-time-entry.pipe';

/** Time spent, saved together with the new status. */
@Component({
  selector: 'app-status-form-time-entries-widget',
  imports: [LibActionWidgetComponent, StatusFormTimeEntryPipe, TranslatePipe],
  template: `
    <lib-action-widget
      [title]="'modals.status-form.new-time-entry' | translate"
      [titleIcons]="required() ? REQUIRED_MARK : []"
      [valuePresent]="!!value()"
      [isContainerClickable]="true"
      [actionIcon]="AddIcon"
      [actionActive]="!value()"
      [secondaryActionIcon]="ClearIcon"
      secondaryActionText="button.clear"
      [secondaryActionActive]="!!value()"
      [error]="error()"
      (actionClicked)="openNewTimeEntryForm()"
      (secondaryActionClicked)="resetValue()"
    >
      @if (value(); as value) {
        {{ value | statusFormTimeEntry }}
      }
    </lib-action-widget>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusFormTimeEntriesWidgetComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalPages = inject(ModalPages);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  readonly issue = input.required<Issue>();
  readonly value = input<TimeEntryParams>();
  readonly required = input(false);
  readonly error = input<string>();
  readonly timeEntryChanged = output<TimeEntryParams | undefined>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly AddIcon = Add24IconComponent;
  protected readonly ClearIcon = Cancel16IconComponent;

  protected async openNewTimeEntryForm(): Promise<void> {
    const { sequential_id, title } = this.issue();
    const entered = await this.modalPages.open<TimeEntryParams>(NewTimeEntryModalComponent, {
      issueSequentialId: sequential_id,
      issueTitle: title,
      skipSubmitRequest: true,
    });
    this.timeEntryChanged.emit(entered);
  }

  /** A message offers to undo this. */
  protected resetValue(): void {
    const cleared = this.value();
    // The form may have closed while the message was still open.
    const undo = () => this.destroyRef.destroyed || this.timeEntryChanged.emit(cleared);
    void this.toastsService.showActionCompleteToast({
      message: this.text('modals.status-form.time-entry-cleaned-toast'),
      buttons: [{ text: this.text('button.to-cancel'), handler: undo }],
    });
    this.timeEntryChanged.emit(undefined);
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
