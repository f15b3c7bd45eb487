import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import type { WarehousePerson } from '@app/models/warehouse';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';

/** Shows the name of a single employee, or how many there are. A tap then lists them. */
@Component({
  selector: 'app-warehouse-employees-field',
  imports: [InfoSheetComponent, LibFactComponent, LibSelectFieldComponent, LibUserWithGroupComponent],
  template: `
    @if (employees().length === 1) {
      <lib-fact [label]="title()"><lib-user-with-group [user]="employees()[0]" /></lib-fact>
    } @else {
      <lib-select-field
        valuePresent
        resetHidden
        [title]="title()"
        [rightIcon]="InfoIcon"
        (click)="openListModal($event)"
      >
        <span value>{{ countText() }}</span>
      </lib-select-field>
      <app-info-sheet [title]="title()" [(isOpen)]="isListModalOpen">
        <ng-template>
          @for (employee of employees(); track employee.id) {
            <lib-user-with-group class="listed" data-testid="person" [user]="employee" />
          }
        </ng-template>
      </app-info-sheet>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    /* Aligns the field's text with the name above. */
    lib-select-field {
      margin-inline: calc(-1 * var(--card-padding));
    }
    .listed {
      padding: 10px 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehouseEmployeesFieldComponent {
  readonly title = input.required<string>();
  readonly employees = input.required<readonly WarehousePerson[]>();
  readonly countText = input.required<string>();

  protected readonly InfoIcon = InfoCircleIconComponent;
  protected readonly isListModalOpen = signal(false);

  protected openListModal(event: Event): void {
    event.stopPropagation();
    this.isListModalOpen.set(true);
  }
}
