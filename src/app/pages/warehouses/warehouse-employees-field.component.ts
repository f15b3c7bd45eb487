import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import type { WarehousePerson } from '@app/models/warehouse';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';

/** Names one person; several are counted, and listed when the agent taps the field. */
@Component({
  selector: 'app-warehouse-employees-field',
  imports: [LibSelectFieldComponent, LibUserWithGroupComponent, InfoSheetComponent],
  template: `
    <lib-select-field
      valuePresent
      resetHidden
      [title]="title()"
      [canChange]="hasMany()"
      [rightIcon]="InfoIcon"
      (click)="openListModal($event)"
    >
      <div value>
        @if (hasMany()) {
          {{ countText() }}
        } @else {
          <lib-user-with-group [user]="employees()[0]" />
        }
      </div>
    </lib-select-field>
    @if (hasMany()) {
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
  protected readonly hasMany = computed(() => this.employees().length > 1);

  /** A tap on one person is left to the card around the field. */
  protected openListModal(event: Event): void {
    if (!this.hasMany()) return;
    event.stopPropagation();
    this.isListModalOpen.set(true);
  }
}
