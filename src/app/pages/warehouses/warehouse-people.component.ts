import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Warehouse } from '@app/models/warehouse';
import { TranslatePipe } from '@ngx-translate/core';
import { WarehouseEmployeesFieldComponent } from './warehouse-employees-field.component';

/** The responsible employees and the observers of a warehouse. */
@Component({
  selector: 'app-warehouse-people',
  imports: [TranslatePipe, WarehouseEmployeesFieldComponent],
  template: `
    @for (role of ROLES; track role) {
      @let people = warehouse()[role] ?? [];
      @if (people.length) {
        <app-warehouse-employees-field
          [attr.data-testid]="role"
          [title]="'pages.warehouses.' + role | translate"
          [employees]="people"
          [countText]="'pages.warehouses.' + role + '-count' | translate: { count: people.length }"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehousePeopleComponent {
  readonly warehouse = input.required<Pick<Warehouse, 'assignees' | 'observers'>>();

  protected readonly ROLES = ['assignees', 'observers'] as const;
}
