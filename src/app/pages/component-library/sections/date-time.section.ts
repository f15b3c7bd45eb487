import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { LibDateTimePickerComponent } from '@kit/date-time/lib-date-time-picker.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-date-time-section',
  imports: [LibChipFilterComponent, LibSelectFieldComponent, LibraryExampleComponent],
  template: `
    <app-library-example
      name="Date and time, as a page"
      code="modals.create({ component: LibDateTimePickerComponent, componentProps: { pageTitle, value } })"
    >
      <lib-select-field [title]="say('Срок', 'Deadline')" valuePresent resetHidden (click)="pickDateTime()">
        <span value id="date-time">{{ dateTime() }}</span>
      </lib-select-field>
    </app-library-example>
    <app-library-example
      name="Date only, as a sheet"
      code="modals.create({ component: LibDateTimePickerComponent, componentProps: { sheetMode: true, withTime: false }, breakpoints: [0, 1], initialBreakpoint: 1 })"
    >
      <lib-select-field
        [title]="say('Дата проведения', 'Accounting date')"
        valuePresent
        resetHidden
        (click)="pickDate()"
      >
        <span value id="date">{{ date() }}</span>
      </lib-select-field>
    </app-library-example>
    <app-library-example
      name="Chips"
      code='<lib-chip-filter [class.selected]="isChosen" (click)="choose()">My open</lib-chip-filter>'
    >
      @for (chip of chips; track chip) {
        <lib-chip-filter [class.selected]="chip === chosen()" (click)="chosen.set(chip)">{{
          chip
        }}</lib-chip-filter>
      }
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateTimeSection {
  protected readonly say = injectSay();
  private readonly modals = inject(ModalController);

  protected readonly dateTime = signal('2024-03-30T02:30:00.000+01:00');
  protected readonly date = signal('2024-01-31');
  protected readonly chips = [
    this.say('Мои открытые', 'My open'),
    this.say('Просроченные · 4', 'Overdue · 4'),
    this.say('Все', 'All'),
  ];
  protected readonly chosen = signal(this.chips[0]);

  protected async pickDateTime(): Promise<void> {
    this.dateTime.set(await this.pick({ pageTitle: this.say('Срок', 'Deadline'), value: this.dateTime() }));
  }

  protected async pickDate(): Promise<void> {
    const sheet = { breakpoints: [0, 1], initialBreakpoint: 1 };
    this.date.set(await this.pick({ sheetMode: true, withTime: false, value: this.date() }, sheet));
  }

  private async pick(
    componentProps: { value: string } & Record<string, unknown>,
    options = {},
  ): Promise<string> {
    const modal = await this.modals.create({
      component: LibDateTimePickerComponent,
      componentProps,
      ...options,
    });
    await modal.present();
    const { data } = await modal.onDidDismiss<string>();
    return data ?? componentProps.value;
  }
}
