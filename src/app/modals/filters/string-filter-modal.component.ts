import { ChangeDetectionStrategy, Component, input, linkedSignal, signal } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Edits the text of a filter. Closes with the text, or without a result when the agent went back. */
@Component({
  selector: 'app-string-filter-modal',
  imports: [
    FormFrameComponent,
    InfoCircleIconComponent,
    InfoSheetComponent,
    LibHeaderButtonComponent,
    LibInputFieldComponent,
    TranslatePipe,
  ],
  template: `
    <app-form-frame
      #form
      [title]="name()"
      [action]="'button.apply' | translate"
      actionTestId="apply"
      [entered]="text"
      [send]="send"
    >
      <lib-header-button
        headerButton
        [attr.aria-label]="'modals.filters.string-value-info.title' | translate"
        (click)="isInfoOpen.set(true)"
      >
        <info-circle-icon width="24" height="24" />
      </lib-header-button>
      <lib-input-field
        autofocus
        enterKeyHint="done"
        [title]="name()"
        [value]="text()"
        (keyboardSubmit)="form.submit()"
        (valueChange)="text.set($event)"
      />
    </app-form-frame>
    <app-info-sheet
      [title]="'modals.filters.string-value-info.title' | translate"
      [text]="'modals.filters.string-value-info.content' | translate"
      [(isOpen)]="isInfoOpen"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StringFilterModal {
  readonly name = input('');
  readonly value = input('');

  protected readonly text = linkedSignal(() => this.value());
  protected readonly isInfoOpen = signal(false);
  protected readonly send = () => this.text().trim();
}
