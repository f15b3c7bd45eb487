import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { DeviceStoreListing } from '@device/store-listing/device-store-listing';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { Link24IconComponent } from '@kit/icons/link-24-icon.component';
import { WarningTriangleOutline24IconComponent } from '@kit/icons/warning-triangle-outline-24-icon.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslatePipe } from '@ngx-translate/core';

/** Tells a requester to use the app for requesters. */
@Component({
  selector: 'app-incorrect-application-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSimpleButtonComponent,
    Link24IconComponent,
    TranslatePipe,
    WarningTriangleOutline24IconComponent,
  ],
  template: `
    <lib-inline-modal
      modalClass="login-hint-sheet-modal"
      [isOpen]="isOpen()"
      [breakpoints]="[0, 0.3, 0.33, 0.6]"
      [initialBreakpoint]="0.33"
      (didDismiss)="handleClose.emit()"
    >
      <lib-sheet-modal-header>
        <lib-sheet-modal-header-button right (click)="handleClose.emit()">{{
          'button.ok' | translate
        }}</lib-sheet-modal-header-button>
      </lib-sheet-modal-header>
      <p>
        <warning-triangle-outline-24-icon width="24" height="24" />
        <span>
          {{ 'pages.login.incorrect-app.description' | translate }}<br />
          {{ 'pages.login.incorrect-app.main-text' | translate }}
          <b>{{ 'pages.login.incorrect-app.application' | translate }}</b>
        </span>
      </p>
      <lib-simple-button (click)="openStoreListing()">
        <link-24-icon width="24" height="24" />
        {{ 'pages.login.download' | translate }}
      </lib-simple-button>
    </lib-inline-modal>
  `,
  styleUrl: './login-sheet.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncorrectApplicationModalComponent {
  private readonly appConfig = inject(AppConfig);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly storeListing = inject(DeviceStoreListing);

  readonly isOpen = input(false);
  readonly handleClose = output();

  protected openStoreListing(): void {
    const { requestersAppIosId, requestersAppAndroidId } = this.appConfig;
    void this.storeListing.open(this.platform.isIos() ? requestersAppIosId : requestersAppAndroidId);
  }
}
