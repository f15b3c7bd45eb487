import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { StatusBadgeComponent } from '@app/components/issue-header/status-badge.component';
import type { PartnerIssue } from '@app/models/issue';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibStringPresenterComponent } from '@kit/presenters/lib-string-presenter.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PresentPartnerNamePipe } from '../present-partner-name.pipe';

/** The partner who does the work, and the state of their ticket. */
@Component({
  selector: 'app-issue-card-partner-info-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    LibStringPresenterComponent,
    PresentPartnerNamePipe,
    StatusBadgeComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="issue-card-partner-info-modal"
      [isOpen]="isOpen()"
      [initialBreakpoint]="0.3"
      [breakpoints]="[0, 0.3, 0.6]"
      (didDismiss)="handleClose.emit()"
    >
      <ng-template>
        @let text = 'modals.issue-partner-info.';
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-title>{{ text + 'title' | translate }}</lib-sheet-modal-header-title>
          <lib-sheet-modal-header-button right (click)="handleClose.emit()">
            {{ 'button.ok' | translate }}
          </lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <div class="rows">
          <lib-string-presenter
            [label]="text + 'partner' | translate"
            [value]="partner().partner_account_name | presentPartnerName: partner().partner_name"
          />
          <lib-string-presenter
            [label]="text + 'sequential-id' | translate"
            [value]="partner().sequential_id.toString()"
          />
          <div>
            <lib-string-presenter [label]="text + 'status' | translate" />
            <app-status-badge [status]="partner().status" />
          </div>
        </div>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    .rows {
      display: flex;
      flex-direction: column;
      gap: 10px;
      padding: 8px 16px 16px;
      user-select: text;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardPartnerInfoModalComponent {
  readonly partner = input.required<PartnerIssue>();
  readonly isOpen = input(false);
  readonly handleClose = output();
}
