import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { ViewOutline16IconComponent } from '@kit/icons/view-outline-16-icon.component';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';

interface ListedContact {
  sequentialId: number;
  fullName: string;
  /** Follows tickets from outside the company. */
  isExternalObserver?: boolean;
  company?: { name: string } | null;
  position?: string | null;
}

/** A contact in a list, which opens the contact. */
@Component({
  selector: 'app-contacts-list-item',
  imports: [
    ClientsIconComponent,
    LibIssueCardBodySlideHeaderComponent,
    LibFactComponent,
    TranslatePipe,
    ViewOutline16IconComponent,
  ],
  hostDirectives: [TapTargetDirective],
  host: { class: 'surface-card', '(click)': 'open()' },
  template: `
    <div class="name">
      @if (contact().isExternalObserver) {
        <view-outline-16-icon width="16" height="16" />
      }
      <lib-issue-card-body-slide-header [title]="contact().fullName" [isPrimary]="true" />
    </div>
    @if (contact().company; as company) {
      <div class="company">
        <clients-icon class="beside-text" width="20" height="20" />
        <span>{{ company.name }}</span>
      </div>
      @if (position()) {
        <hr />
      }
    }
    @if (position()) {
      <lib-fact [label]="'pages.clients.contacts.card.position' | translate">{{ position() }}</lib-fact>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--row-edge) var(--card-padding);
      cursor: pointer;
    }
    :host(:active) {
      background: var(--pressed);
    }
    .name,
    .company {
      display: flex;
      gap: 8px;
    }
    view-outline-16-icon,
    clients-icon {
      flex: none;
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    view-outline-16-icon {
      align-items: center;
      height: var(--text-title-line);
    }
    .company {
      margin-top: 6px;
    }
    .company span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    hr {
      margin: 10px 0 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactsListItemComponent {
  private readonly navController = inject(NavController);

  readonly contact = input.required<ListedContact>();

  protected readonly position = computed(() => this.contact().position?.trim());

  protected open(): void {
    void this.navController.navigateForward(['/contacts', this.contact().sequentialId]);
  }
}
