import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { WarehousePerson } from '@app/models/warehouse';
import { IonContent } from '@ionic/angular/ion-content';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-warehouse-employees-list-modal',
  imports: [
    IonContent,
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="warehouse-employees-list-modal"
      [isOpen]="isOpen()"
      [initialBreakpoint]="0.4"
      [breakpoints]="[0, 0.4, 1]"
      (didDismiss)="isOpen.set(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-button right (click)="isOpen.set(false)">
            {{ 'button.ok' | translate }}
          </lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <ion-content>
          <h2>{{ title() }}</h2>
          @for (employee of employees(); track employee.id) {
            <lib-user-with-group data-testid="person" [user]="employee" />
          }
        </ion-content>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    ion-content {
      --background: var(--surface);
    }
    h2 {
      margin: 4px 0 8px;
      padding: 0 var(--card-padding);
      font-size: var(--text-title-size);
      font-weight: 600;
      line-height: var(--text-title-line);
    }
    lib-user-with-group {
      padding: 10px var(--card-padding);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehouseEmployeesListModalComponent {
  readonly title = input.required<string>();
  readonly employees = input.required<readonly WarehousePerson[]>();
  readonly isOpen = model(false);
}
