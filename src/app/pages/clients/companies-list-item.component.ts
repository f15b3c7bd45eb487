import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Company } from '@app/models/company';
import { NavController } from '@ionic/angular/nav-controller';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { OwnColorDirective } from '@kit/people/own-color.directive';
import { LibAddressComponent } from '@kit/presenters/lib-address.component';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';

/** A company in a list. A tap opens the company; a tap on the address opens the map. */
@Component({
  selector: 'app-companies-list-item',
  imports: [
    LibAddressComponent,
    LibBadgeComponent,
    LibIssueCardBodySlideHeaderComponent,
    LibFactComponent,
    OwnColorDirective,
    PlaceIconComponent,
    TranslatePipe,
  ],
  hostDirectives: [TapTargetDirective],
  // Not a button, since it holds a link.
  host: {
    role: 'group',
    class: 'surface-card',
    '[class.archived]': '!company().active',
    '(click)': 'open()',
  },
  template: `
    @if (company().category; as category) {
      <lib-badge class="category" [ownColor]="category.color">{{ category.name }}</lib-badge>
    }
    <lib-issue-card-body-slide-header [title]="company().name" [isPrimary]="true" />
    <div class="body">
      @if (company().additionalName; as name) {
        <lib-fact [label]="'pages.clients.companies.card.additional-names' | translate">{{ name }}</lib-fact>
      }
      @if (company().address; as address) {
        @if (company().additionalName) {
          <hr />
        }
        <div class="address">
          <place-icon class="beside-text" width="20" height="20" />
          <lib-address [value]="address.stringValue" [coordinates]="address.coordinates" />
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      padding: var(--row-edge) var(--card-padding);
      cursor: pointer;
    }
    /* The margin leaves room for the badge, which would otherwise cover the card above. */
    :host:has(.category) {
      margin-top: 10px;
    }
    /* On a tablet two cards stand side by side, so one without a badge needs the same room above its name. */
    @media (min-width: 768px) {
      :host {
        margin-top: 10px;
      }
      :host:not(:has(.category)) {
        padding-top: calc(var(--row-edge) + 4px);
      }
    }
    :host(:active) {
      background: var(--pressed);
    }
    .category {
      /* The badge lies across the card's upper edge. With large letters it grows and moves the name down. */
      display: flex;
      width: max-content;
      margin: calc(-10px - var(--row-edge)) 0 4px;
    }
    hr {
      margin: 2px 0 12px;
    }
    .address {
      display: flex;
      gap: 8px;
      margin-top: 12px;
    }
    place-icon {
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
    :host(.archived) lib-issue-card-body-slide-header {
      --primary-title-color: var(--TEXT_FAINT_ON_LIGHT);
    }
    :host(.archived) .body {
      filter: grayscale(1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompaniesListItemComponent {
  private readonly navController = inject(NavController);

  readonly company = input.required<Company>();

  protected open(): void {
    void this.navController.navigateForward(['/companies', this.company().sequentialId]);
  }
}
