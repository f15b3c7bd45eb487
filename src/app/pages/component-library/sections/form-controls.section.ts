import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { LibAutosizableTextareaComponent } from '@kit/fields/lib-autosizable-textarea.component';
import { LibCheckboxComponent } from '@kit/fields/lib-checkbox.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { LibTimeInputComponent, type TimeInputValue } from '@kit/fields/lib-time-input.component';
import { LibToggleComponent } from '@kit/fields/lib-toggle.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-form-controls-section',
  imports: [
    LibAutosizableTextareaComponent,
    LibCheckboxComponent,
    LibRequiredFieldHintComponent,
    LibTimeInputComponent,
    LibToggleComponent,
    LibraryExampleComponent,
  ],
  template: `
    <app-library-example
      name="Checkbox"
      code='<lib-checkbox [checked]="checked()" (toggle)="checked.set($event)" />'
    >
      <lib-checkbox aria-label="Checkbox" [checked]="checked()" (toggle)="checked.set($event)" />
    </app-library-example>
    <app-library-example
      name="Disabled checkboxes"
      code="<lib-checkbox checked disabled /> <lib-checkbox disabled />"
    >
      <lib-checkbox aria-label="Done before" checked disabled />
      <lib-checkbox aria-label="Not done" disabled />
    </app-library-example>
    <app-library-example
      name="Toggle"
      code='<lib-toggle label="Remember me" [checked]="on()" (toggle)="on.set($event)" />'
    >
      <lib-toggle [label]="say('Запомнить меня', 'Remember me')" [checked]="on()" (toggle)="on.set($event)" />
      <lib-toggle [label]="say('Этот никто не слушает', 'Nobody answers this one')" checked />
    </app-library-example>
    <app-library-example
      name="Time input"
      code='<lib-time-input required [value]="time()" (valueChange)="time.set($event)" />'
    >
      <lib-time-input required [value]="time()" (valueChange)="time.set($event)" />
    </app-library-example>
    <app-library-example
      name="Wrong time"
      code='<lib-time-input [value]="{ hours: 1, minutes: 75 }" error="At most 59 minutes" />'
    >
      <lib-time-input
        [value]="{ hours: 1, minutes: 75 }"
        [error]="say('Не больше 59 минут', 'At most 59 minutes')"
      />
    </app-library-example>
    <app-library-example
      name="Text area with a scan button"
      code='<lib-autosizable-textarea labelText="Description" withScanButton requiredField [value]="text()" (valueChanged)="text.set($event)" />'
    >
      <lib-autosizable-textarea
        [labelText]="say('Описание', 'Description')"
        withScanButton
        requiredField
        [value]="text()"
        (valueChanged)="text.set($event)"
      />
    </app-library-example>
    <app-library-example
      name="Wrong text area"
      code='<lib-autosizable-textarea labelText="Description" placeholder="What was done" withError [minRows]="2" />'
    >
      <lib-autosizable-textarea
        [labelText]="say('Описание', 'Description')"
        [placeholder]="say('Что сделано', 'What was done')"
        withError
        [minRows]="2"
      />
    </app-library-example>
    <app-library-example name="Required hint" code="<lib-required-field-hint />">
      <lib-required-field-hint />
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormControlsSection {
  protected readonly say = injectSay();
  protected readonly checked = signal(true);
  protected readonly on = signal(true);
  protected readonly time = signal<TimeInputValue>({ hours: 0, minutes: 0 });
  protected readonly text = signal('');
}
