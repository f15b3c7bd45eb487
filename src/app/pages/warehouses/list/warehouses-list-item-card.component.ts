import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Warehouse } from '@app/models/warehouse';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { WarehousePeopleComponent } from '../warehouse-people.component';

/** A warehouse in the list. One that is no longer used looks faint. */
@Component({
  selector: 'app-warehouses-list-item-card',
  imports: [LibIssueCardBodySlideHeaderComponent, WarehousePeopleComponent],
  host: { class: 'surface-card', '[class.archived]': '!warehouse().active' },
  template: `
    <lib-issue-card-body-slide-header [title]="warehouse().name" [isPrimary]="true" />
    <app-warehouse-people [warehouse]="warehouse()" />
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
    :host(.archived) lib-issue-card-body-slide-header {
      --primary-title-color: var(--TEXT_FAINT_ON_LIGHT);
    }
    :host(.archived) app-warehouse-people {
      filter: grayscale(1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehousesListItemCardComponent {
  readonly warehouse = input.required<Warehouse>();
}
