import { ChangeDetectionStrategy, Component, inject, signal, type Type } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';
import { LibSelectCustomParameterEditModalComponent } from '@kit/custom-parameters/lib-select-custom-parameter-edit-modal.component';
import { LibSignatureCustomParameterEditModalComponent } from '@kit/custom-parameters/lib-signature-custom-parameter-edit-modal.component';
import { LibSignatureCustomParameterShowModalComponent } from '@kit/custom-parameters/lib-signature-custom-parameter-show-modal.component';
import { LibValuePresenterComponent } from '@kit/custom-parameters/lib-value-presenter.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

function parameter(code: string, name: string, changes: Partial<CustomParameter>): CustomParameter {
  return { code, name, field_type: 'ftstring', required: false, editable: true, value: null, ...changes };
}

@Component({
  selector: 'app-custom-parameters-section',
  imports: [LibSimpleButtonComponent, LibValuePresenterComponent, LibraryExampleComponent],
  template: `
    <app-library-example name="Values by kind" code='<lib-value-presenter [parameter]="parameter" />'>
      @for (shown of values; track shown.code) {
        <small>{{ shown.name }}</small>
        <lib-value-presenter [parameter]="shown" />
      }
    </app-library-example>
    @for (edited of edited(); track edited.code) {
      <app-library-example
        [name]="EXAMPLES[edited.code]"
        code="modalController.create({ component, componentProps: { selectedParameter }, ...modalOptions(field_type) })"
      >
        <lib-value-presenter [parameter]="edited" />
        <lib-simple-button (click)="edit(edited)">{{ say('Изменить', 'Edit') }}</lib-simple-button>
        @if (edited.field_type === 'ftsignature' && edited.value) {
          <lib-simple-button class="outline" (click)="show(edited)">{{
            say('Показать', 'Show')
          }}</lib-simple-button>
        }
      </app-library-example>
    }
  `,
  styles: `
    small {
      display: block;
      margin-top: 10px;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
    lib-simple-button {
      margin-top: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomParametersSection {
  protected readonly say = injectSay();
  private readonly customParamsService = inject(CustomParamsService);
  private readonly modalController = inject(ModalController);

  private readonly options = [
    this.say('Котельная', 'Boiler room'),
    this.say('Вентиляция', 'Ventilation'),
    this.say('Электрика', 'Electricity'),
    this.say(
      'Лифты и эскалаторы, включая грузовые подъёмники на складе',
      'Lifts and escalators, including the goods lifts of the warehouse',
    ),
    this.say('Пожарная сигнализация', 'Fire alarm'),
  ];

  protected readonly EXAMPLES: Record<string, string> = {
    select: 'One option',
    multiselect: 'Any number of options, required',
    signature: 'Signature',
  };
  protected readonly values = [
    parameter('string', this.say('Текст', 'Text'), {
      value: this.say(
        'Схема: https://example.com/plan, вопросы: office@example.com',
        'Plan: https://example.com/plan, questions: office@example.com',
      ),
    }),
    parameter('text', this.say('Оформленный текст', 'Rich text'), {
      field_type: 'fttext',
      value: this.say(
        '<p>Сначала проверить <strong>давление</strong></p><ul><li>Насос</li><li>Фильтр</li></ul>',
        '<p>Check the <strong>pressure</strong> first</p><ul><li>Pump</li><li>Filter</li></ul>',
      ),
    }),
    parameter('date', this.say('Дата', 'Date'), { field_type: 'ftdate', value: '2026-03-05T00:00:00+03:00' }),
    parameter('datetime', this.say('Дата и время', 'Date and time'), {
      field_type: 'ftdatetime',
      value: '2026-03-05T14:30:00+03:00',
    }),
    parameter('directories', this.say('Записи справочника', 'Directory entries'), {
      field_type: 'ftmultiselect_directory',
      value: ['a', 'b'],
      value_names: { a: this.say('Северный склад', 'Northern warehouse') },
    }),
    parameter('checkbox', this.say('Да или нет', 'Yes or no'), { field_type: 'ftcheckbox', value: false }),
  ];

  protected readonly edited = signal([
    parameter('select', this.say('Система', 'System'), {
      field_type: 'ftselect',
      field_type_values: this.options,
      value: this.options[0],
    }),
    parameter('multiselect', this.say('Системы', 'Systems'), {
      field_type: 'ftmultiselect',
      field_type_values: this.options,
      required: true,
      value: this.options.slice(1, 3),
    }),
    parameter('signature', this.say('Подпись', 'Signature'), { field_type: 'ftsignature', required: true }),
  ]);

  protected async edit(selectedParameter: CustomParameter): Promise<void> {
    const isSignature = selectedParameter.field_type === 'ftsignature';
    const change = await this.open(
      isSignature
        ? LibSignatureCustomParameterEditModalComponent
        : LibSelectCustomParameterEditModalComponent,
      selectedParameter,
      { selectedParameter },
    );
    if (!change) return;
    this.edited.update((parameters) =>
      parameters.map((other) => (other.code in change ? { ...other, value: change[other.code] } : other)),
    );
  }

  protected async show(shown: CustomParameter): Promise<void> {
    await this.open(LibSignatureCustomParameterShowModalComponent, shown, { parameter: shown });
  }

  private async open(
    component: Type<unknown>,
    { field_type }: CustomParameter,
    componentProps: Record<string, unknown>,
  ): Promise<CustomParameterChange | undefined> {
    const options = this.customParamsService.modalOptions(field_type);
    const modal = await this.modalController.create({ component, componentProps, ...options });
    await modal.present();
    return (await modal.onWillDismiss<CustomParameterChange | undefined>()).data;
  }
}
