import { ChangeDetectionStrategy, Component, input, linkedSignal, signal } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { InputWithScannerComponent } from '@app/components/input-with-scanner/input-with-scanner.component';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Edits one text and closes with it, also if it is empty. Closes without a result when the agent went back. */
@Component({
  selector: 'change-string-parameter-modal',
  imports: [FormFrameComponent, InputWithScannerComponent, LibFieldErrorComponent, TranslatePipe],
  template: `
    <app-form-frame
      [title]="pageTitle()"
      [action]="'button.select' | translate"
      [entered]="text"
      [send]="send"
    >
      <input-with-scanner
        [label]="pageTitle()"
        [required]="required()"
        [value]="text()"
        [withError]="isMissing()"
        (changed)="change($event)"
      />
      @if (isMissing()) {
        <lib-field-error [text]="'validations.cant-be-empty' | translate" />
      }
    </app-form-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeStringParameterModalComponent {
  readonly pageTitle = input('');
  readonly value = input<string | null>('');
  readonly required = input(false);

  protected readonly text = linkedSignal(() => this.value() ?? '');
  protected readonly isMissing = signal(false);

  protected change(text: string): void {
    this.text.set(text);
    this.isMissing.set(false);
  }

  protected readonly send = () => {
    this.isMissing.set(this.required() && !this.text().trim());
    return this.isMissing() ? undefined : this.text();
  };
}
