import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { SignOutUseCase } from '@app/services/sign-in/sign-out.use-case';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import { DeviceStoreListing } from '@device/store-listing/device-store-listing';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-update-modal',
  imports: [
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  template: `
    @if (soft()) {
      <lib-sheet-modal-header>
        <lib-sheet-modal-header-button right data-testid="close-update" (click)="dismiss()">
          {{ 'button.ok' | translate }}
        </lib-sheet-modal-header-button>
      </lib-sheet-modal-header>
    }
    <main [class.fullscreen]="!soft()" data-testid="update">
      <img src="assets/icon/update-logo.svg" alt="" width="96" height="96" />
      <h1>{{ 'modals.update.text.title' | translate }}</h1>
      <p>{{ 'modals.update.text.caption' | translate }}</p>
      <lib-simple-button (click)="openMarket()">{{ 'modals.update.update' | translate }}</lib-simple-button>
      @if (!soft()) {
        <lib-simple-button class="outline" data-testid="leave-account" (click)="leaveAccount()">
          {{ 'components.sidebar-menu.logout' | translate }}
        </lib-simple-button>
      }
    </main>
  `,
  styleUrl: './update-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpdateModalComponent {
  private readonly ownModal = injectOwnModal();
  private readonly storeListing = inject(DeviceStoreListing);
  private readonly platform = inject(PlatformDefinitionService);

  private readonly signOutUseCase = inject(SignOutUseCase);

  readonly soft = input(false);

  constructor() {
    // At a start without a page this prompt is the first thing that the agent sees.
    void inject(SplashScreenService).hide();
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }

  /** Another account may not need the update, and the agent may have signed in to this one by mistake. */
  protected leaveAccount(): void {
    void this.signOutUseCase.execute({ keepsUnsent: true });
  }

  protected openMarket(): void {
    const { iosAppId, androidAppId } = BUILD_SETTINGS;
    void this.storeListing.open(this.platform.isIos() ? iosAppId : androidAppId);
  }
}
