import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Tells how tickets are found whose text is empty. */
@Component({
  selector: 'app-string-filter-info-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="string-filter-hint-modal"
      [breakpoints]="[0, 0.4]"
      [initialBreakpoint]="0.4"
      [isOpen]="isOpen()"
      (didDismiss)="isOpen.set(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-title>{{
            'modals.filters.string-value-info.title' | translate
          }}</lib-sheet-modal-header-title>
          <lib-sheet-modal-header-button right (click)="isOpen.set(false)">{{
            'button.ok' | translate
          }}</lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <p>{{ 'modals.filters.string-value-info.content' | translate }}</p>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    p {
      margin: 0;
      padding: 12px 16px;
      user-select: text;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StringFilterInfoModal {
  readonly isOpen = model(false);
}
