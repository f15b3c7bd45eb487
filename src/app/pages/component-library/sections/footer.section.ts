import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { LibFooterItemComponent } from '@kit/footer/lib-footer-item.component';
import { LibFooterComponent } from '@kit/footer/lib-footer.component';
import { AddOutline28IconComponent } from '@kit/icons/add-outline-28-icon.component';
import { ListCheckOutline24IconComponent } from '@kit/icons/list-check-outline-24-icon.component';
import { MenuOutline28IconComponent } from '@kit/icons/menu-outline-28-icon.component';
import { MessagesOutline24IconComponent } from '@kit/icons/messages-outline-24-icon.component';
import { NotificationOutline28IconComponent } from '@kit/icons/notification-outline-28-icon.component';
import { PaymentCardOutline24IconComponent } from '@kit/icons/payment-card-outline-24-icon.component';
import { QrCodeOutline28IconComponent } from '@kit/icons/qr-code-outline-28-icon.component';
import { SearchOutline28IconComponent } from '@kit/icons/search-outline-28-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibChecklistProgressBadgeComponent } from '@kit/people/lib-checklist-progress-badge.component';
import { LibCombinedBadgesComponent } from '@kit/people/lib-combined-badges.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-footer-section',
  imports: [
    AddOutline28IconComponent,
    LibBadgeComponent,
    LibChecklistProgressBadgeComponent,
    LibCombinedBadgesComponent,
    LibFooterComponent,
    LibFooterItemComponent,
    LibSimpleButtonComponent,
    LibraryExampleComponent,
    ListCheckOutline24IconComponent,
    MenuOutline28IconComponent,
    MessagesOutline24IconComponent,
    NotificationOutline28IconComponent,
    PaymentCardOutline24IconComponent,
    QrCodeOutline28IconComponent,
    SearchOutline28IconComponent,
  ],
  template: `
    <app-library-example
      name="With a middle button"
      code='<lib-footer><lib-footer-item aria-label="New ticket" center [hidden]="!canCreate()">…'
    >
      <lib-footer>
        <lib-footer-item [attr.aria-label]="say('Меню', 'Menu')" dotIndicator>
          <menu-outline-28-icon width="28" height="28" />
        </lib-footer-item>
        <lib-footer-item [attr.aria-label]="say('Поиск', 'Search')"
          ><search-outline-28-icon width="28" height="28"
        /></lib-footer-item>
        <lib-footer-item [attr.aria-label]="say('Новая заявка', 'New ticket')" center [hidden]="!canCreate()">
          <add-outline-28-icon width="28" height="28" />
        </lib-footer-item>
        <lib-footer-item [attr.aria-label]="say('Уведомления', 'Notifications')">
          <notification-outline-28-icon width="28" height="28" />
          <lib-combined-badges><lib-badge>2</lib-badge><lib-badge>12</lib-badge></lib-combined-badges>
        </lib-footer-item>
        <lib-footer-item [attr.aria-label]="say('Сканировать', 'Scan')"
          ><qr-code-outline-28-icon width="28" height="28"
        /></lib-footer-item>
      </lib-footer>
      <lib-simple-button class="outline" (click)="canCreate.set(!canCreate())">{{
        say('Скрыть или показать кнопку', 'Hide or show the button')
      }}</lib-simple-button>
    </app-library-example>
    <app-library-example
      name="Two buttons"
      code="<lib-footer><lib-footer-item>…</lib-footer-item><lib-footer-item>…"
    >
      <lib-footer>
        <lib-footer-item [attr.aria-label]="say('Меню', 'Menu')"
          ><menu-outline-28-icon width="28" height="28"
        /></lib-footer-item>
        <lib-footer-item [attr.aria-label]="say('Уведомления', 'Notifications')">
          <notification-outline-28-icon width="28" height="28" />
        </lib-footer-item>
      </lib-footer>
    </app-library-example>
    <app-library-example
      name="Counts of a card"
      code="<lib-footer-item>… <lib-badge>3</lib-badge></lib-footer-item>"
    >
      <lib-footer>
        <lib-footer-item [attr.aria-label]="say('Меню', 'Menu')"
          ><menu-outline-28-icon width="28" height="28"
        /></lib-footer-item>
        <lib-footer-item [attr.aria-label]="say('Комментарии', 'Comments')" center>
          <messages-outline-24-icon width="28" height="28" />
          <lib-badge class="warning">128</lib-badge>
        </lib-footer-item>
        <lib-footer-item [attr.aria-label]="say('Работы', 'Services')">
          <payment-card-outline-24-icon width="28" height="28" />
          <lib-badge>3</lib-badge>
        </lib-footer-item>
        <lib-footer-item [attr.aria-label]="say('Чек-лист', 'Check list')">
          <list-check-outline-24-icon width="28" height="28" />
          <lib-checklist-progress-badge [total]="6" [checked]="4" [failed]="0" />
        </lib-footer-item>
      </lib-footer>
    </app-library-example>
  `,
  styles: `
    lib-simple-button {
      margin-top: 12px;
    }
    .warning {
      --badge-background: var(--warning);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterSection {
  protected readonly say = injectSay();
  protected readonly canCreate = signal(true);
}
