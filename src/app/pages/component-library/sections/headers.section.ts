import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWithSearchComponent } from '@kit/headers/lib-header-with-search.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { Filter24IconComponent } from '@kit/icons/filter-24-icon.component';
import { PlaceOutline24IconComponent } from '@kit/icons/place-outline-24-icon.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-headers-section',
  imports: [
    Filter24IconComponent,
    LibHeaderButtonComponent,
    LibHeaderWithSearchComponent,
    LibPageHeaderComponent,
    LibraryExampleComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    PlaceOutline24IconComponent,
  ],
  template: `
    <app-library-example
      name="Page header"
      code='<lib-page-header title="Tickets" [count]="57" (back)="goBack()">
<lib-header-button>…'
    >
      @for (title of titles; track title) {
        <lib-page-header [title]="title" [count]="57">
          <lib-header-button aria-label="Map"
            ><place-outline-24-icon width="24" height="24"
          /></lib-header-button>
          <lib-header-button class="active" aria-label="Filters">
            <filter-24-icon width="24" height="24" />
          </lib-header-button>
        </lib-page-header>
      }
    </app-library-example>
    <app-library-example
      name="Search on submit"
      code='<lib-header-with-search placeholder="Search" (search)="find($event)" (goBackClick)="back()" />'
    >
      <lib-header-with-search [placeholder]="say('Поиск', 'Search')" (search)="note('search ' + $event)" />
      <lib-header-with-search
        [placeholder]="say('Поиск по названию, номеру или адресу', 'Search by name, number or address')"
        backIconType="cancel"
      />
    </app-library-example>
    <app-library-example
      name="Search while typing"
      code='<lib-header-with-search [debounce]="1000" [scannerEnabled]="false" (searchStringCleaned)="showAll()" …'
    >
      <lib-header-with-search
        [placeholder]="say('Поиск', 'Search')"
        [debounce]="1000"
        [scannerEnabled]="false"
        (search)="note('search ' + $event)"
        (searchStringCleaned)="note('cleaned')"
      />
      <output>{{ lastEvent() }}</output>
    </app-library-example>
    <app-library-example
      name="Sheet header"
      code="<lib-sheet-modal-header><lib-sheet-modal-header-title>…</…><lib-sheet-modal-header-button right>…"
    >
      <lib-sheet-modal-header>
        <lib-sheet-modal-header-title>{{
          say('Поля на экране', 'Display fields')
        }}</lib-sheet-modal-header-title>
        <lib-sheet-modal-header-button right>{{ say('Ок', 'Ok') }}</lib-sheet-modal-header-button>
      </lib-sheet-modal-header>
      <lib-sheet-modal-header>
        <lib-sheet-modal-header-button left>{{ say('Отмена', 'Cancel') }}</lib-sheet-modal-header-button>
        <lib-sheet-modal-header-title>{{
          say('Способ сканирования метки', 'Way to scan the tag')
        }}</lib-sheet-modal-header-title>
        <lib-sheet-modal-header-button right>{{ say('Готово', 'Done') }}</lib-sheet-modal-header-button>
      </lib-sheet-modal-header>
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadersSection {
  protected readonly say = injectSay();
  protected readonly titles = [
    this.say('Заявки', 'Tickets'),
    this.say('Техническое обслуживание электрооборудования', 'Maintenance of electrical installations'),
  ];
  protected readonly lastEvent = signal('');

  protected note(event: string): void {
    this.lastEvent.set(event);
  }
}
