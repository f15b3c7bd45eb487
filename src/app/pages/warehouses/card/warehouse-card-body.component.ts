import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Warehouse } from '@app/models/warehouse';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { TranslatePipe } from '@ngx-translate/core';
import { WarehousePeopleComponent } from '../warehouse-people.component';

@Component({
  selector: 'app-warehouse-card-body',
  imports: [LibBadgeComponent, LibIssueCardBodySlideHeaderComponent, TranslatePipe, WarehousePeopleComponent],
  host: { class: 'surface-card' },
  template: `
    <lib-badge data-testid="status" [class.active]="warehouse().active">
      {{ 'pages.warehouses.status.' + (warehouse().active ? 'active' : 'archive') | translate }}
    </lib-badge>
    <lib-issue-card-body-slide-header isPrimary [title]="warehouse().name" />
    <app-warehouse-people [warehouse]="warehouse()" />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--card-padding);
    }
    lib-badge {
      display: flex;
      width: max-content;
      --badge-background: var(--line-faint);
      --badge-color: var(--TEXT_BASE_ON_LIGHT);
    }
    lib-issue-card-body-slide-header {
      margin-top: 6px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehouseCardBodyComponent {
  readonly warehouse = input.required<Warehouse>();
}
