import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Partnership } from '@app/models/partnership';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { ArrowLeftIconComponent } from '@kit/icons/arrow-left-icon.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PresentPartnerNamePipe } from '../present-partner-name.pipe';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';

/** Chooses a partner. Closes with the partner's `id`, or without a result. */
@Component({
  selector: 'app-select-partner-modal',
  imports: [
    ArrowLeftIconComponent,
    AssociationRowComponent,
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    PresentPartnerNamePipe,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="select-partner-modal"
      [isOpen]="isOpen()"
      [initialBreakpoint]="0.5"
      [breakpoints]="[0, 0.5, 0.9]"
      (didDismiss)="handleClose.emit(undefined)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-button
            left
            [attr.aria-label]="'button.back' | translate"
            (click)="handleClose.emit(undefined)"
          >
            <arrow-left-icon width="24" height="24" />
          </lib-sheet-modal-header-button>
          <lib-sheet-modal-header-title>
            {{ 'modals.transfer-to-partner.select-partner-modal.title' | translate }}
          </lib-sheet-modal-header-title>
        </lib-sheet-modal-header>
        <div class="partners choices" role="radiogroup">
          @for (partner of partnerships(); track partner.id) {
            <app-association-row
              [entry]="{ name: partner.name | presentPartnerName: partner.partnershipName }"
              [checked]="partner.id === selectedPartnerId()"
              (choose)="handleClose.emit(partner.id)"
            />
          } @empty {
            <p>{{ 'modals.association.no-items' | translate }}</p>
          }
        </div>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    .partners {
      overflow-y: auto;
    }
    p {
      text-align: center;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectPartnerModalComponent {
  readonly partnerships = input.required<readonly Partnership[]>();
  readonly selectedPartnerId = input<number>();
  readonly isOpen = input(false);
  readonly handleClose = output<number | undefined>();
}
