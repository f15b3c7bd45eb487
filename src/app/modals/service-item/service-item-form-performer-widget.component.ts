import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { isBlankId } from '@app/core/shared/blank-id';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { Performer } from '@app/models/issue-service';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { TranslatePipe } from '@ngx-translate/core';

const EMPLOYEE_TYPE = 'performer';

/** Chooses the employee who does the work, or nobody. */
@Component({
  selector: 'app-service-item-form-performer-widget',
  imports: [
    AsyncPipe,
    CachedImagePreviewPipe,
    LibSelectFieldComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  template: `
    <lib-select-field
      valuePresent
      class="outline"
      data-testid="performer"
      [title]="'modals.service-item.performer' | translate"
      [resetHidden]="!performer()"
      [error]="error()"
      (resetValue)="performerChange.emit(undefined)"
      (click)="changePerformer()"
    >
      <div value>
        @if (performer(); as performer) {
          <lib-user-with-group
            [user]="performer"
            [avatarOverride]="(performer.avatar_url | cachedImagePreview | async) ?? ''"
          />
        } @else {
          {{ 'modals.service-item.without-performer' | translate }}
        }
      </div>
    </lib-select-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceItemFormPerformerWidgetComponent {
  private readonly pickers = inject(PickersController);

  readonly performer = input<Performer | null>();
  readonly error = input<string>();
  readonly performerChange = output<Performer | undefined>();

  protected async changePerformer(): Promise<void> {
    const selectedEmployee = this.performer();
    const chosen = await this.pickers.chooseEmployee({ selectedEmployee, employeeType: EMPLOYEE_TYPE });
    if (!chosen || chosen.employee === -1) return;
    // The picker's entry for "nobody" looks like an employee.
    const employee = isBlankId(chosen.employee.id) ? undefined : chosen.employee;
    if (employee?.id !== selectedEmployee?.id) this.performerChange.emit(employee);
  }
}
