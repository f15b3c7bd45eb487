import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { LibTimeInputComponent } from '@kit/fields/lib-time-input.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isPlausible, parseHours, presentHours } from './planned-execution';

/** Edits the planned time. Closes with the text for the server, which is empty for "none". */
@Component({
  selector: 'planned-execution-edit-modal',
  imports: [FormFrameComponent, LibTimeInputComponent, TranslatePipe],
  template: `
    <app-form-frame
      [title]="'pages.issue-card.planned-execution-in-hours' | translate"
      [action]="'button.save' | translate"
      actionTestId="save"
      [entered]="timeValue"
      [send]="send"
    >
      <lib-time-input [value]="timeValue()" [error]="error()" (valueChange)="timeValue.set($event)" />
    </app-form-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlannedExecutionEditModalComponent {
  private readonly translate = inject(TranslateService);

  /** Hours. */
  readonly initialValue = input<number | null>();

  protected readonly timeValue = linkedSignal(() => parseHours(this.initialValue()));
  protected readonly error = computed(() =>
    isPlausible(this.timeValue()) ? '' : (this.translate.instant('validations.wrong-parameter') as string),
  );
  protected readonly send = () => (this.error() ? undefined : presentHours(this.timeValue()));
}
