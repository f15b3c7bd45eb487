import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { Agreement } from '@app/models/agreement';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AgreementCompaniesComponent } from '../agreement-companies.component';

/** Lists the companies of a contract that has too many for its row. */
@Component({
  selector: 'app-agreement-companies-list-modal',
  imports: [
    AgreementCompaniesComponent,
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="agreements-company-list-modal"
      [breakpoints]="[0, 0.4, 1]"
      [initialBreakpoint]="0.4"
      [isOpen]="isOpen()"
      (didDismiss)="isOpen.set(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-button right (click)="isOpen.set(false)">{{
            'button.ok' | translate
          }}</lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <div class="companies">
          <h2>
            {{ 'pages.agreements.card.companies-modal.title' | translate: { count: companies().length } }}
          </h2>
          <app-agreement-companies [companies]="companies()" (opened)="isOpen.set(false)" />
        </div>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    .companies {
      overflow-y: auto;
      padding: 0 16px calc(16px + var(--ion-safe-area-bottom, 0px));
    }
    h2 {
      margin: 0 0 8px;
      font-size: var(--text-title-size);
      font-weight: 600;
      line-height: var(--text-title-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementCompaniesListModalComponent {
  readonly companies = input.required<NonNullable<Agreement['companies']>>();
  readonly isOpen = model(false);
}
