import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { StatusBarInitializer } from '@app/core/device/status-bar-initializer';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { QrAuthDeeplinkListener } from '@app/services/sign-in/qr-auth-deeplink.listener';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { ViewDidEnter, ViewDidLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { MenuController } from '@ionic/angular/menu-controller';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { KeyboardFlyingDirective } from '@kit/directives/keyboard-flying.directive';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { CheckboxCheckedIconComponent } from '@kit/icons/checkbox-checked-icon.component';
import { CheckboxEmptyIconComponent } from '@kit/icons/checkbox-empty-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { ViewOff16IconComponent } from '@kit/icons/view-off-16-icon.component';
import { ViewOutline16IconComponent } from '@kit/icons/view-outline-16-icon.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountDomainHintModalComponent } from './account-domain-hint-modal.component';
import { IncorrectApplicationModalComponent } from './incorrect-application-modal.component';
import { keyboardKeyframes } from './keyboard-keyframes';
import { LoginViewModel } from './login.view-model';

@Component({
  selector: 'app-page-login',
  imports: [
    AccountDomainHintModalComponent,
    CheckboxCheckedIconComponent,
    CheckboxEmptyIconComponent,
    IncorrectApplicationModalComponent,
    InfoCircleIconComponent,
    IonContent,
    KeyboardFlyingDirective,
    LibChipFilterComponent,
    LibInputFieldComponent,
    TranslatePipe,
    ViewOff16IconComponent,
    ViewOutline16IconComponent,
  ],
  templateUrl: './login.page.html',
  styleUrl: './login.page.css',
  providers: [LoginViewModel],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPage implements ViewDidEnter, ViewDidLeave {
  protected readonly viewModel = inject(LoginViewModel);
  private readonly qrAuthDeeplinkListener = inject(QrAuthDeeplinkListener);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly menuController = inject(MenuController);
  private readonly routerOutlet = inject(IonRouterOutlet);
  private readonly isIos = inject(PlatformDefinitionService).isIos();

  private isSubmitting = false;
  protected readonly currentYear = new Date().getFullYear();
  protected readonly productName = BUILD_SETTINGS.productName;
  protected readonly keyframesGenerator = keyboardKeyframes;

  constructor() {
    const splashScreenService = inject(SplashScreenService);
    const statusBarInitializer = inject(StatusBarInitializer);
    void this.viewModel.restoreLoginCredentials();
    void splashScreenService.hide().then(() => statusBarInitializer.initialize());
  }

  ionViewDidEnter(): void {
    void this.menuController.enable(false);
    this.routerOutlet.swipeGesture = false;
    void this.qrAuthDeeplinkListener.start();
  }

  ionViewDidLeave(): void {
    this.routerOutlet.swipeGesture = this.isIos;
    void this.qrAuthDeeplinkListener.stop();
  }

  /**
   * May be called twice at once: Enter also presses the button, and a tap can come twice before the overlay is there.
   */
  protected async submit(): Promise<void> {
    if (this.isSubmitting || !this.viewModel.isValidInputs()) return;
    this.isSubmitting = true;
    try {
      await this.loaderProvider.during(() => this.viewModel.submit(), { holdsApp: true });
    } finally {
      this.isSubmitting = false;
    }
  }

  protected openInfoModal(event: Event): void {
    event.stopPropagation();
    this.viewModel.isInfoModalOpened.set(true);
  }

  protected togglePasswordVisibility(event: Event): void {
    event.stopPropagation();
    this.viewModel.showPassword.update((shown) => !shown);
  }
}
