import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Tells what service periods are good for. */
@Component({
  selector: 'app-service-periods-info-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    SanitizerPipe,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="service-periods-info-modal"
      [breakpoints]="[0, 0.6, 0.9]"
      [initialBreakpoint]="0.6"
      [isOpen]="isOpen()"
      (didDismiss)="isOpen.set(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-title>{{
            'pages.service-periods.info-modal.title' | translate
          }}</lib-sheet-modal-header-title>
          <lib-sheet-modal-header-button right (click)="isOpen.set(false)">{{
            'button.ok' | translate
          }}</lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <p [innerHTML]="'pages.service-periods.info-modal.content' | translate | sanitizer"></p>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    p {
      overflow-y: auto;
      margin: 0;
      padding: 12px 16px calc(16px + var(--ion-safe-area-bottom, 0px));
      user-select: text;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicePeriodsInfoModalComponent {
  readonly isOpen = model(false);
}
