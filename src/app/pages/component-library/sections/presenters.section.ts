import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { ErrorCircle16IconComponent } from '@kit/icons/error-circle-16-icon.component';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { LibAddressComponent } from '@kit/presenters/lib-address.component';
import { LibContentToggleComponent } from '@kit/presenters/lib-content-toggle.component';
import { LibEquipmentItemComponent } from '@kit/presenters/lib-equipment-item.component';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { LibMainInfoFieldRowComponent } from '@kit/presenters/lib-main-info-field-row.component';
import { LibStringPresenterComponent } from '@kit/presenters/lib-string-presenter.component';
import { LibTextWithIconComponent } from '@kit/presenters/lib-text-with-icon.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-presenters-section',
  imports: [
    ClientsIconComponent,
    LibAddressComponent,
    LibContentToggleComponent,
    LibEquipmentItemComponent,
    LibIssueCardBodySlideHeaderComponent,
    LibMainInfoFieldRowComponent,
    LibStringPresenterComponent,
    LibTextWithIconComponent,
    LibraryExampleComponent,
    PlaceIconComponent,
  ],
  template: `
    <app-library-example
      name="Slide headings"
      code='<lib-issue-card-body-slide-header title="Description" isEditable …'
    >
      <lib-issue-card-body-slide-header [title]="say('Описание', 'Description')" [isEditable]="true" />
      <lib-issue-card-body-slide-header
        [title]="say('Насос шумит в котельной', 'Pump noise in the boiler room')"
        [isPrimary]="true"
      />
      <lib-issue-card-body-slide-header
        [title]="
          say(
            'Замена теплообменника и пусконаладочные работы в котельной',
            'Replacement of the heat exchanger and start-up of the boiler room'
          )
        "
        [isPrimary]="true"
        [isEditable]="true"
      />
    </app-library-example>
    <app-library-example
      name="Main information"
      code='<lib-main-info-field-row fieldName="Client" isValuePresent><… field-icon /><… field-value />'
    >
      <lib-main-info-field-row [fieldName]="say('Клиент', 'Client')" [isValuePresent]="true">
        <clients-icon field-icon class="gray" width="20" height="20" />
        <span field-value>{{ say('ООО «Тепло»', 'Acme Heating') }}</span>
      </lib-main-info-field-row>
      <lib-main-info-field-row [fieldName]="say('Адрес', 'Address')" [isValuePresent]="true">
        <place-icon field-icon class="place" width="20" height="20" />
        <lib-address
          field-value
          [value]="
            say(
              'Санкт-Петербург, Красногвардейская площадь, 3, корпус 2',
              'Krasnogvardeyskaya Square 3, building 2, Saint Petersburg'
            )
          "
          [coordinates]="[59.93, 30.41]"
        />
      </lib-main-info-field-row>
      <lib-main-info-field-row [fieldName]="say('Договор', 'Contract')" [isValuePresent]="false">
        <clients-icon field-icon class="gray" width="20" height="20" />
      </lib-main-info-field-row>
    </app-library-example>
    <app-library-example name="Label and value" code='<lib-string-presenter label="Type" value="Repair" />'>
      <lib-string-presenter [label]="say('Тип', 'Type')" [value]="say('Ремонт', 'Repair')" />
    </app-library-example>
    <app-library-example name="Error line" code='<lib-text-with-icon text="…" [endIcon]="errorIcon" />'>
      <lib-text-with-icon
        [text]="say('Неверный логин или пароль', 'Invalid login or password')"
        [endIcon]="errorIcon"
      />
      <lib-text-with-icon
        [text]="
          say(
            'Значение должно быть <b>целым числом</b> от 1 до 100 000',
            'The value must be a <b>whole number</b> from 1 to 100,000'
          )
        "
        [startIcon]="errorIcon"
        [iconSize]="16"
      />
    </app-library-example>
    <app-library-example
      name="Equipment tree"
      code='<lib-equipment-item [equipment]="equipment" (openEquipmentInfo)="open($event)" />'
    >
      <lib-equipment-item [equipment]="equipment" />
    </app-library-example>
    @for (style of toggleStyles; track style) {
      <app-library-example
        [name]="'Long content, ' + style"
        [code]="'<lib-content-toggle toggleButtonStyle=' + style + '>…'"
      >
        <lib-content-toggle [toggleButtonStyle]="style" [collapseHeight]="120">
          @for (line of [1, 2, 3, 4]; track line) {
            <p>
              {{
                say(
                  'Давление падает каждый час, насос шумит и греется. Фильтр чистый, протечек нет.',
                  'The pressure drops every hour, the pump is noisy and hot. The filter is clean, nothing leaks.'
                )
              }}
            </p>
          }
        </lib-content-toggle>
      </app-library-example>
    }
  `,
  styles: `
    .place {
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PresentersSection {
  protected readonly say = injectSay();
  protected readonly errorIcon = ErrorCircle16IconComponent;
  protected readonly toggleStyles = ['text', 'arrow-icon'] as const;
  protected readonly equipment = {
    id: 1,
    sequential_id: 101,
    display_name: this.say('Котельная № 2', 'Boiler house no. 2'),
    children: [
      {
        id: 2,
        sequential_id: 102,
        display_name: this.say(
          'Циркуляционный насос первого контура отопления',
          'Circulation pump of the first heating circuit',
        ),
        children: [{ id: 3, sequential_id: 103, display_name: this.say('Подшипник', 'Bearing') }],
      },
      { id: 4, sequential_id: 104, display_name: this.say('Расширительный бак', 'Expansion tank') },
    ],
  };
}
