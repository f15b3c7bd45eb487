import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { CheckCircleOn24IconComponent } from '@kit/icons/check-circle-on-24-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { FavoriteOutlineIconComponent } from '@kit/icons/favorite-outline-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { StockIconComponent } from '@kit/icons/stock-icon.component';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { LibListItemComponent } from '@kit/rows/lib-list-item.component';
import { LibSidebarActionGroupComponent } from '@kit/rows/lib-sidebar-action-group.component';
import { LibSidebarActionComponent } from '@kit/rows/lib-sidebar-action.component';
import { LibSidebarNestedActionComponent } from '@kit/rows/lib-sidebar-nested-action.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-rows-section',
  imports: [
    ArrowRightOutline24IconComponent,
    CheckCircleOn24IconComponent,
    ClientsIconComponent,
    FavoriteOutlineIconComponent,
    IonFooter,
    IssuesIconComponent,
    LibActionItemComponent,
    LibIconButtonComponent,
    LibInlineModalComponent,
    LibListItemComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    LibSidebarActionComponent,
    LibSidebarActionGroupComponent,
    LibSidebarNestedActionComponent,
    LibSimpleButtonComponent,
    LibraryExampleComponent,
    StockIconComponent,
  ],
  template: `
    <app-library-example
      name="Action rows"
      code="<lib-action-item><span left>…</span><… right /></lib-action-item>"
    >
      <lib-action-item>
        <span left>{{ say('Файлы на телефоне', 'Files on this phone') }}</span>
        <arrow-right-outline-24-icon right width="24" height="24" />
      </lib-action-item>
      <lib-action-item>
        <clients-icon left width="24" height="24" />
        <span left>{{
          say(
            'Администрация Красногвардейского муниципального района',
            'Administration of the Krasnogvardeysky municipal district'
          )
        }}</span>
        <span right>12</span>
      </lib-action-item>
    </app-library-example>
    <app-library-example name="Chosen action row" code="<lib-action-item selected>…</lib-action-item>">
      <lib-action-item [selected]="true">
        <span left>{{ say('Главный склад', 'Main warehouse') }}</span>
        <check-circle-on-24-icon right class="accent" width="24" height="24" />
      </lib-action-item>
    </app-library-example>
    @for (look of looks; track look.name) {
      <app-library-example [name]="look.name" [code]="buttonCode(look.classes)">
        <lib-simple-button [class]="look.classes">{{ say('Сохранить', 'Save') }}</lib-simple-button>
      </app-library-example>
    }
    <app-library-example name="Full-width button" code="lib-simple-button { --width: 100% }">
      <lib-simple-button class="wide">{{
        say('Добавить электрооборудование', 'Add electrical equipment')
      }}</lib-simple-button>
    </app-library-example>
    <app-library-example name="Icon buttons" code='<lib-icon-button aria-label="Observe">…</lib-icon-button>'>
      <lib-icon-button [attr.aria-label]="say('Наблюдать', 'Observe')">
        <favorite-outline-icon width="24" height="24" />
      </lib-icon-button>
      <lib-icon-button class="filled" [attr.aria-label]="say('Наблюдать', 'Observe')">
        <favorite-outline-icon width="24" height="24" />
      </lib-icon-button>
      <lib-icon-button class="flat" [attr.aria-label]="say('Наблюдать', 'Observe')">
        <favorite-outline-icon width="24" height="24" />
      </lib-icon-button>
    </app-library-example>
    <app-library-example name="Buttons that end a page" code='<ion-footer class="button-bar">…</ion-footer>'>
      <ion-footer class="button-bar">
        <lib-simple-button class="outline">{{ say('Отмена', 'Cancel') }}</lib-simple-button>
        <lib-simple-button>{{ say('Сохранить', 'Save') }}</lib-simple-button>
      </ion-footer>
    </app-library-example>
    <app-library-example name="List row" code="<lib-list-item>…</lib-list-item>">
      <lib-list-item
        ><span>{{ say('Серийный номер', 'Serial number') }}</span
        ><span>KX-2041</span></lib-list-item
      >
      <lib-list-item
        ><span>{{ say('Инвентарный номер', 'Inventory number') }}</span
        ><span>00-000417</span></lib-list-item
      >
    </app-library-example>
    <app-library-example
      name="Side menu rows"
      code="<lib-sidebar-action selected><… icon /><… title /></lib-sidebar-action>"
    >
      <lib-sidebar-action [selected]="true">
        <issues-icon icon width="24" height="24" />
        <span title>{{ say('Заявки', 'Tickets') }}</span>
      </lib-sidebar-action>
      <lib-sidebar-action>
        <clients-icon icon width="24" height="24" />
        <span title>{{ say('Клиенты', 'Clients') }}</span>
      </lib-sidebar-action>
      <lib-sidebar-action-group>
        <stock-icon icon width="24" height="24" />
        <span title>{{ say('Складской учёт', 'Inventory management') }}</span>
        <lib-sidebar-nested-action>{{ say('Склады', 'Warehouses') }}</lib-sidebar-nested-action>
        <lib-sidebar-nested-action>{{
          say('Документы движения материальных ценностей', 'Documents on the movement of materials')
        }}</lib-sidebar-nested-action>
      </lib-sidebar-action-group>
    </app-library-example>
    <app-library-example
      name="Sheet and full modal"
      code='<lib-inline-modal [isOpen]="isOpen()" [breakpoints]="[0, 0.45]" …'
    >
      <lib-simple-button id="open-sheet" (click)="isSheetOpen.set(true)">{{
        say('Лист', 'Sheet')
      }}</lib-simple-button>
      <lib-simple-button class="outline" (click)="isModalOpen.set(true)">{{
        say('Окно', 'Modal')
      }}</lib-simple-button>
      <lib-inline-modal
        [isOpen]="isSheetOpen()"
        [breakpoints]="[0, 0.45]"
        [initialBreakpoint]="0.45"
        (didDismiss)="isSheetOpen.set(false)"
      >
        <ng-template>
          <lib-sheet-modal-header>
            <lib-sheet-modal-header-title>{{
              say('Способ сканирования', 'Scan method')
            }}</lib-sheet-modal-header-title>
            <lib-sheet-modal-header-button right (click)="isSheetOpen.set(false)">{{
              say('Ок', 'Ok')
            }}</lib-sheet-modal-header-button>
          </lib-sheet-modal-header>
          <lib-action-item
            ><span left>{{ say('Камера', 'Camera') }}</span></lib-action-item
          >
          <lib-action-item
            ><span left>{{ say('NFC-метка', 'NFC tag') }}</span></lib-action-item
          >
        </ng-template>
      </lib-inline-modal>
      <lib-inline-modal [isOpen]="isModalOpen()" (didDismiss)="isModalOpen.set(false)">
        <ng-template>
          <lib-action-item (click)="isModalOpen.set(false)"
            ><span left>{{ say('Закрыть', 'Close') }}</span></lib-action-item
          >
        </ng-template>
      </lib-inline-modal>
    </app-library-example>
  `,
  styles: `
    .wide {
      --width: 100%;
    }
    .filled {
      --icon-button-background: var(--accent);
      color: var(--ICON_BASE_ON_DARK);
    }
    .accent {
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowsSection {
  protected readonly say = injectSay();
  protected readonly looks = [
    { name: 'Primary button', classes: '' },
    { name: 'Disabled', classes: 'disabled' },
    { name: 'Outline', classes: 'outline' },
    { name: 'Outline, disabled', classes: 'outline disabled' },
    { name: 'Secondary', classes: 'secondary' },
    { name: 'Secondary, disabled', classes: 'secondary disabled' },
  ];
  protected readonly isSheetOpen = signal(false);
  protected readonly isModalOpen = signal(false);

  protected buttonCode(classes: string): string {
    return `<lib-simple-button${classes && ` class="${classes}"`}>Save</lib-simple-button>`;
  }
}
