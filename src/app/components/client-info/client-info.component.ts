import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import { EmailLinkDirective } from '@kit/directives/email-link.directive';
import { PhoneLinkDirective } from '@kit/directives/phone-link.directive';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { ExternalLinkOutline24IconComponent } from '@kit/icons/external-link-outline-24-icon.component';
import { MailOutline24IconComponent } from '@kit/icons/mail-outline-24-icon.component';
import { Phone24IconComponent } from '@kit/icons/phone-24-icon.component';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { LibAddressComponent } from '@kit/presenters/lib-address.component';
import { TranslatePipe } from '@ngx-translate/core';

interface ClientInfo {
  company?: { name: string } | null;
  address?: { stringValue: string; coordinates?: [number, number] | null } | null;
  phone?: string | null;
  mobilePhone?: string | null;
  email?: string | null;
  site?: string | null;
}

/** How to reach a client, and one more fact about them. A tap on a row calls, writes a mail, or opens a map or page. */
@Component({
  selector: 'app-client-info',
  imports: [
    ClickGeneratedLinkDirective,
    ClientsIconComponent,
    EmailLinkDirective,
    ExternalLinkOutline24IconComponent,
    LibAddressComponent,
    LibFactComponent,
    MailOutline24IconComponent,
    NgTemplateOutlet,
    Phone24IconComponent,
    PhoneLinkDirective,
    PlaceIconComponent,
    TranslatePipe,
  ],
  templateUrl: './client-info.component.html',
  styles: `
    .row {
      display: flex;
      align-items: flex-start;
      gap: 10px;
      padding: 12px 0;
      overflow-wrap: anywhere;
    }
    .row > :first-child {
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
    .company > :first-child {
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    /* A second number that doesn't fit stands on a line of its own, out of reach of a finger that taps the first. */
    .phones {
      display: flex;
      flex-wrap: wrap;
      gap: 24px 4px;
    }
    a {
      margin-block: -12px;
      padding-block: 12px;
      color: var(--TEXT_ACCENT_ON_LIGHT);
      text-decoration: none;
    }
    hr {
      margin: 4px 0 0;
    }
    p {
      margin: 8px 0;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientInfoComponent {
  readonly client = input.required<ClientInfo>();
  /** The key of a text. */
  readonly factTitle = input.required<string>();
  readonly fact = input<string | null>();
  /** The fact stands before the other rows, for example another name of the client. */
  readonly isFactFirst = input(false, { transform: booleanAttribute });
  readonly emptyText = input.required<string>();

  protected readonly phones = computed(() =>
    [this.client().phone, this.client().mobilePhone].filter((phone) => !!phone),
  );
  protected readonly canBeReached = computed(() => {
    const { company, address, email, site } = this.client();
    return !!(company || address || email || site || this.phones().length);
  });
}
