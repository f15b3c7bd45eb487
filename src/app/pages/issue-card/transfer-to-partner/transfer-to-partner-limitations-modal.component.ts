import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Says how many files can go to a partner. */
@Component({
  selector: 'app-transfer-to-partner-limitations-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="transfer-to-partner-limitations-modal"
      [isOpen]="isOpen()"
      [initialBreakpoint]="0.2"
      [breakpoints]="[0, 0.2]"
      (didDismiss)="isOpen.set(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-button right (click)="isOpen.set(false)">
            {{ 'button.ok' | translate }}
          </lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <p>{{ 'modals.transfer-to-partner.files-limit-toast' | translate: { limit: limit() } }}</p>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    p {
      margin: 0;
      padding: 8px 16px 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransferToPartnerLimitationsModalComponent {
  readonly limit = input.required<number>();
  readonly isOpen = model(false);
}
