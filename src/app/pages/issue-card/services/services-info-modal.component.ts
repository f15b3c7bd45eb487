import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Explains what the lines of a ticket are for. */
@Component({
  selector: 'app-services-info-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="issue-description-hint-modal"
      [isOpen]="isOpen()"
      [initialBreakpoint]="0.7"
      [breakpoints]="[0, 0.7, 0.9]"
      (didDismiss)="isOpen.set(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-title>
            {{ 'pages.services.info-modal.title' | translate }}
          </lib-sheet-modal-header-title>
          <lib-sheet-modal-header-button right (click)="isOpen.set(false)">
            {{ 'button.ok' | translate }}
          </lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <div class="text" [innerHTML]="'pages.services.info-modal.content' | translate"></div>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    .text {
      padding: 8px 16px 24px;
      overflow-y: auto;
      user-select: text;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicesInfoModalComponent {
  readonly isOpen = model(false);
}
