import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { TimeEntryCreateAsyncAction } from '@app/models/offline-actions/time-entry-create.async-action';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibTimeInputComponent } from '@kit/fields/lib-time-input.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { NewTimeEntryViewModel } from './new-time-entry.view-model';

/**
 * The form for time spent on a ticket. Closes with an action for the queue, or with `skipSubmitRequest` only with the
 * values. Closes without a result when the agent goes back.
 */
@Component({
  selector: 'app-new-time-entry-modal',
  imports: [
    FormFrameComponent,
    CustomParametersListComponent,
    HumanDatetimePipe,
    LibInputFieldComponent,
    LibRequiredFieldHintComponent,
    LibSelectFieldComponent,
    LibTimeInputComponent,
    TranslatePipe,
  ],
  providers: [FormParameters, NewTimeEntryViewModel],
  templateUrl: './new-time-entry-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewTimeEntryModalComponent implements OnInit {
  protected readonly vm = inject(NewTimeEntryViewModel);

  readonly issueSequentialId = input<number>();
  readonly issueTitle = input<string>();
  /** A queued action that the agent corrects. */
  readonly asyncAction = input<TimeEntryCreateAsyncAction>();
  readonly skipSubmitRequest = input(false);

  protected readonly CalendarIcon = CalendarIconComponent;
  protected readonly entered = () => this.vm.timeEntryParams;

  ngOnInit(): void {
    const action = this.asyncAction();
    if (action) this.vm.initFromAsyncAction(action);
    else this.vm.initFromIssue(this.issueSequentialId()!, this.issueTitle() ?? '');
  }

  protected readonly send = () => {
    if (!this.vm.validate()) return undefined;
    return this.skipSubmitRequest() ? this.vm.timeEntryParams : this.vm.prepareAsyncAction();
  };
}
