import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import { LibScannerButtonComponent } from '@kit/fields/lib-scanner-button.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-select-fields-section',
  imports: [
    CalendarIconComponent,
    LibActionWidgetComponent,
    LibScannerButtonComponent,
    LibSelectFieldComponent,
    LibraryExampleComponent,
  ],
  template: `
    <app-library-example
      name="Select field, empty"
      code='<lib-select-field title="Type" [titleIcons]="[Asterisk8IconComponent]" resetHidden (click)="choose()" />'
    >
      <lib-select-field
        [title]="say('Тип', 'Type')"
        resetHidden
        [titleIcons]="requiredMark"
        (click)="taps.set(taps() + 1)"
      />
    </app-library-example>
    <app-library-example
      name="Select field, filled"
      code='<lib-select-field title="Deadline" valuePresent (resetValue)="clear()"><calendar-icon left /><span value>…</span></lib-select-field>'
    >
      <lib-select-field
        class="outline"
        [title]="say('Срок', 'Deadline')"
        [valuePresent]="!!deadline()"
        [resetHidden]="!deadline()"
        (resetValue)="deadline.set('')"
      >
        <calendar-icon left [width]="24" [height]="24" />
        <span value>{{ deadline() }}</span>
      </lib-select-field>
    </app-library-example>
    <app-library-example
      name="Select field, read-only"
      code='<lib-select-field title="Cost" valuePresent resetHidden [canChange]="false"><span value>…</span></lib-select-field>'
    >
      <lib-select-field [title]="say('Стоимость', 'Cost')" valuePresent resetHidden [canChange]="false"
        ><span value>1250</span></lib-select-field
      >
    </app-library-example>
    <app-library-example
      name="Select field, wrong"
      code='<lib-select-field title="Client" error="Choose a client" resetHidden />'
    >
      <lib-select-field
        [title]="say('Клиент', 'Client')"
        [error]="say('Выберите клиента', 'Choose a client')"
        resetHidden
      />
    </app-library-example>
    <app-library-example
      name="Action widget"
      code='<lib-action-widget title="Responsible" valuePresent [actionIcon]="HandIconComponent" [secondaryActionIcon]="PenOutline24IconComponent" (actionClicked)="assign()">…</lib-action-widget>'
    >
      <lib-action-widget
        [title]="say('Ответственный', 'Responsible')"
        valuePresent
        [actionIcon]="hand"
        [secondaryActionIcon]="pen"
        >{{ say('Пётр Соколов', 'John Smith') }}</lib-action-widget
      >
      <lib-action-widget
        [title]="say('Ответственный', 'Responsible')"
        filled
        [actionIcon]="hand"
        [secondaryActionIcon]="pen"
      />
      <lib-action-widget
        [title]="say('Ответственный', 'Responsible')"
        [actionActive]="false"
        [actionIcon]="hand"
        [secondaryActionActive]="false"
      />
      <lib-action-widget
        [title]="say('Ответственный', 'Responsible')"
        filled
        [actionActive]="false"
        [actionIcon]="hand"
        [secondaryActionActive]="false"
      />
      <lib-action-widget
        [title]="say('Ответственный', 'Responsible')"
        [error]="say('Укажите ответственного', 'Somebody must be responsible')"
        [titleIcons]="requiredMark"
        [actionIcon]="hand"
        [secondaryActionIcon]="pen"
      />
    </app-library-example>
    <app-library-example name="Scanner button" code='<lib-scanner-button (onScanComplete)="take($event)" />'>
      <lib-scanner-button (onScanComplete)="deadline.set($event)" />
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectFieldsSection {
  protected readonly say = injectSay();
  protected readonly requiredMark = [Asterisk8IconComponent];
  protected readonly hand = HandIconComponent;
  protected readonly pen = PenOutline24IconComponent;
  protected readonly taps = signal(0);
  protected readonly deadline = signal(this.say('5 марта 2024 г., 14:30', 'March 5, 2024, 14:30'));
}
