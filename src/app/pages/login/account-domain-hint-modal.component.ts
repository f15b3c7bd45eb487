import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-account-domain-hint-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="login-hint-sheet-modal"
      [isOpen]="isOpen()"
      [breakpoints]="[0, 0.2, 0.4]"
      [initialBreakpoint]="0.2"
      (didDismiss)="handleClose.emit()"
    >
      <lib-sheet-modal-header>
        <lib-sheet-modal-header-title>{{
          'pages.login.account-name' | translate
        }}</lib-sheet-modal-header-title>
        <lib-sheet-modal-header-button right (click)="handleClose.emit()">{{
          'button.ok' | translate
        }}</lib-sheet-modal-header-button>
      </lib-sheet-modal-header>
      <p [innerHTML]="'pages.login.account-name-modal-info.hint-text' | translate: { domain }"></p>
    </lib-inline-modal>
  `,
  styleUrl: './login-sheet.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountDomainHintModalComponent {
  readonly isOpen = input(false);
  readonly handleClose = output();

  protected readonly domain = `${BUILD_SETTINGS.serviceLabel}.ru`;
}
