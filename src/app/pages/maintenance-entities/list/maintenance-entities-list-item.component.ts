import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LinkToDirective } from '@app/directives/link-to.directive';
import type { MaintenanceEntityListRecord } from '@app/models/maintenance-entity';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { LibAddressComponent } from '@kit/presenters/lib-address.component';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';

/** A service aim in a list. A tap on its company's name opens the company, a tap on the address the map. */
@Component({
  selector: 'app-maintenance-entities-list-item',
  imports: [
    ClientsIconComponent,
    LibAddressComponent,
    LibIssueCardBodySlideHeaderComponent,
    PlaceIconComponent,
    LinkToDirective,
  ],
  host: { class: 'surface-card', '[class.archived]': '!maintenanceEntity().active' },
  template: `
    <lib-issue-card-body-slide-header isPrimary [title]="maintenanceEntity().name" />
    <div class="body">
      @if (maintenanceEntity().company; as company) {
        <div class="row">
          <clients-icon class="beside-text" width="20" height="20" />
          <a [linkTo]="['/companies', company.sequentialId]">{{ company.name }}</a>
        </div>
      }
      @if (maintenanceEntity().address; as address) {
        <div class="row">
          <place-icon class="beside-text" width="20" height="20" />
          <lib-address [value]="address" [coordinates]="maintenanceEntity().addressCoordinates" />
        </div>
      }
    </div>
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
    .row {
      display: flex;
      gap: 8px;
      margin-top: 12px;
      overflow-wrap: anywhere;
    }
    .row + .row {
      margin-top: 24px;
    }
    clients-icon {
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    place-icon {
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
    a {
      margin-block: -12px;
      padding-block: 12px;
      color: var(--TEXT_ACCENT_ON_LIGHT);
      text-decoration: none;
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
export class MaintenanceEntitiesListItemComponent {
  readonly maintenanceEntity = input.required<MaintenanceEntityListRecord>();
}
