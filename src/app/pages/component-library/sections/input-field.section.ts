import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibToggleComponent } from '@kit/fields/lib-toggle.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { Cancel16IconComponent } from '@kit/icons/cancel-16-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-input-field-section',
  imports: [
    Cancel16IconComponent,
    LibIconButtonComponent,
    LibInputFieldComponent,
    LibraryExampleComponent,
    LibToggleComponent,
  ],
  template: `
    <app-library-example
      name="Empty, with a required mark"
      code='<lib-input-field title="Username" [titleIcons]="[Asterisk8IconComponent]" [value]="text()" (valueChange)="text.set($event)" />'
    >
      <lib-input-field
        [title]="say('Логин', 'Username')"
        [titleIcons]="requiredMark"
        [value]="text()"
        (valueChange)="text.set($event)"
      />
    </app-library-example>
    <app-library-example
      name="Placeholder and a button"
      code='<lib-input-field placeholder="Search"><lib-icon-button right-buttons>…</lib-icon-button></lib-input-field>'
    >
      <lib-input-field
        [placeholder]="say('Номер, тема или клиент заявки', 'Number, subject or client of a ticket')"
        enterKeyHint="search"
        [value]="search()"
        (valueChange)="search.set($event)"
      >
        <lib-icon-button right-buttons [attr.aria-label]="say('Очистить', 'Clear')" (click)="search.set('')">
          <cancel-16-icon [width]="16" [height]="16" />
        </lib-icon-button>
      </lib-input-field>
    </app-library-example>
    <app-library-example
      name="Wrong"
      code='<lib-input-field title="Username" value="engineer@demo" error="Invalid login or password" />'
    >
      <lib-input-field
        [title]="say('Логин', 'Username')"
        value="engineer@demo"
        [error]="say('Неверный логин или пароль', 'Invalid login or password')"
      />
    </app-library-example>
    <app-library-example
      name="Disabled and read-only"
      code='<lib-input-field title="Unit" value="pcs" disabled /> <lib-input-field title="Number" value="118/26" readonly />'
    >
      <lib-input-field
        [title]="say('Единица измерения', 'Unit')"
        [value]="
          say(
            'Штуки, в упаковках по двенадцать с запасным уплотнением в каждой',
            'Pieces, in packs of twelve with a spare seal in each of them'
          )
        "
        disabled
      />
      <br />
      <lib-input-field [title]="say('Номер', 'Number')" value="118/26" readonly />
    </app-library-example>
    @for (mode of modes; track mode) {
      <app-library-example
        [name]="'Mode ' + mode"
        [code]="'<lib-input-field mode=&quot;' + mode + '&quot; title=&quot;…&quot; />'"
      >
        <lib-input-field
          [title]="mode"
          [mode]="mode"
          [value]="values()[mode]"
          (valueChange)="change(mode, $event)"
        />
      </app-library-example>
    }
    <app-library-example
      name="Text area"
      code='<lib-input-field inputType="textarea" title="Comment" [value]="comment()" (valueChange)="comment.set($event)" />'
    >
      <lib-input-field
        inputType="textarea"
        [title]="say('Комментарий', 'Comment')"
        [value]="comment()"
        (valueChange)="comment.set($event)"
      />
    </app-library-example>
    <app-library-example
      name="Rich text"
      code='<lib-input-field inputType="rtf" title="Description" [value]="description()" (valueChange)="description.set($event)" />'
    >
      <lib-toggle
        [label]="say('Открыт', 'Open')"
        [checked]="isEditorOpen()"
        (toggle)="isEditorOpen.set($event)"
      />
      @if (isEditorOpen()) {
        <lib-input-field
          inputType="rtf"
          [title]="say('Описание', 'Description')"
          [value]="description()"
          (valueChange)="description.set($event)"
        />
      }
      <output id="description-html">{{ description() }}</output>
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputFieldSection {
  protected readonly say = injectSay();
  protected readonly requiredMark = [Asterisk8IconComponent];
  protected readonly modes = [
    'text',
    'number',
    'numeric-pad',
    'decimal-pad',
    'password',
    'email',
    'url',
    'tel',
  ];
  protected readonly text = signal('');
  protected readonly search = signal('');
  protected readonly comment = signal('');
  protected readonly description = signal(
    this.say(
      'Насос <strong>№ 4</strong> шумит<br />с понедельника<ul><li>подшипник</li><li>муфта</li></ul>',
      'Pump <strong>no. 4</strong> is noisy<br />since Monday<ul><li>bearing</li><li>coupling</li></ul>',
    ),
  );
  protected readonly isEditorOpen = signal(true);
  protected readonly values = signal<Record<string, string>>({});

  protected change(mode: string, value: string): void {
    this.values.update((values) => ({ ...values, [mode]: value }));
  }
}
