import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  linkedSignal,
  type OnDestroy,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { LoginResponse } from '@app/models/current-user';
import { LoginApiSource, type LoginCredentials } from '@app/services/sign-in/login.api-source';
import { SignInFailure } from '@app/services/sign-in/sign-in-failure';
import { ToastsService } from '@app/core/ui/toasts.service';
import { ZeroPadPipe } from '@app/pipes/zero-pad.pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { ownMarkup } from '@kit/alerts/own-markup';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { MailUnread24IconComponent } from '@kit/icons/mail-unread-24-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { OtpCodeInputWidgetAndroidComponent } from './otp-code-input-widget-android.component';
import type { OtpCodeInputWidgetBaseComponent } from './otp-code-input-widget-base.component';
import { OtpCodeInputWidgetIosComponent } from './otp-code-input-widget-ios.component';

/** Asks for the code that the server has sent by e-mail. The server decides how many attempts there are. */
@Component({
  selector: 'app-otp-code-form-modal',
  imports: [
    IonContent,
    LibBubblesLoaderComponent,
    LibPageHeaderComponent,
    MailUnread24IconComponent,
    OtpCodeInputWidgetAndroidComponent,
    OtpCodeInputWidgetIosComponent,
    TranslatePipe,
    ZeroPadPipe,
  ],
  templateUrl: './otp-code-form-modal.component.html',
  styleUrl: './otp-code-form-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtpCodeFormModalComponent implements OnInit, OnDestroy {
  private readonly loginApiSource = inject(LoginApiSource);
  private readonly toastsService = inject(ToastsService);
  private readonly ownModal = injectOwnModal();
  private readonly translate = inject(TranslateService);
  protected readonly isIos = inject(PlatformDefinitionService).isIos();

  readonly email = input.required<string>();
  readonly otpToken = input.required<string>();
  readonly remainingSecondsTimeToResend = input.required<number>();
  readonly credentials = input.required<LoginCredentials>();
  readonly domainUrl = input.required<string>();

  protected readonly ownMarkup = ownMarkup;
  protected readonly codeInput = viewChild<OtpCodeInputWidgetBaseComponent>('codeInput');
  protected readonly receiver = linkedSignal(this.email);
  protected readonly secondsLeft = linkedSignal(this.remainingSecondsTimeToResend);
  protected readonly isLoading = signal(false);
  protected readonly inputsDisabled = signal(false);
  protected readonly error = signal<string | undefined>('');
  protected readonly currentYear = new Date().getFullYear();
  protected readonly productName = BUILD_SETTINGS.productName;

  private resendInterval?: ReturnType<typeof setInterval>;

  ngOnInit(): void {
    this.startResendInterval();
  }

  ngOnDestroy(): void {
    this.stopResendInterval();
  }

  async submit(code: string): Promise<void> {
    this.setBusy(true);
    const { account_name, parked_domain, device_uuid } = this.credentials();
    const attempt = {
      otp_token: this.otpToken(),
      otp_attempt: code,
      account_name,
      parked_domain,
      device_uuid,
    };
    try {
      const answer = await this.loginApiSource.login(this.domainUrl(), attempt);
      this.dismiss(answer);
    } catch (error) {
      this.setBusy(false);
      this.handleFailedAttempt(error);
    }
  }

  async resendCode(): Promise<void> {
    if (this.isLoading()) return;
    this.setBusy(true);
    try {
      const answer = await this.loginApiSource.resendCode(this.domainUrl(), this.otpToken());
      if (answer.redirect || answer.logout) return this.endExchange(answer.error);
      if (answer.email) {
        this.error.set('');
        this.receiver.set(answer.email);
        this.secondsLeft.set(answer.remainingSecondsTimeToResend ?? 0);
        this.startResendInterval();
      }
    } catch (error) {
      this.tellFailure(error);
    } finally {
      this.setBusy(false);
    }
  }

  inputChange(): void {
    this.error.set('');
  }

  dismiss(answer?: LoginResponse): void {
    this.ownModal.dismiss(answer);
  }

  private handleFailedAttempt(error: unknown): void {
    if (error instanceof SignInFailure && error.reason === 'refused') {
      const { errors } = error;
      if (errors.logout) return this.endExchange(errors.error);
      this.error.set(errors.error);
      this.inputsDisabled.set(errors.disableInputs === true);
    } else {
      this.tellFailure(error);
    }
    this.codeInput()?.reset();
  }

  /** Without a network the agent has been told already. */
  private tellFailure(error: unknown): void {
    if (!(error instanceof SignInFailure)) throw error;
    if (error.reason === 'offline') return;
    this.error.set(this.translate.instant('providers.request-service.connection-error') as string);
  }

  private endExchange(message?: string): void {
    if (message) void this.toastsService.showErrorToast({ message });
    this.dismiss();
  }

  private setBusy(isBusy: boolean): void {
    this.isLoading.set(isBusy);
    this.inputsDisabled.set(isBusy);
  }

  private startResendInterval(): void {
    this.stopResendInterval();
    let lastTick = Date.now();
    this.resendInterval = setInterval(() => {
      // No tick comes while the agent reads the code in another app. A clock that is set back must not add time.
      const passed = Math.max(1, Math.floor((Date.now() - lastTick) / 1000));
      lastTick = Date.now();
      this.secondsLeft.update((seconds) => seconds - passed);
      if (this.secondsLeft() <= 0) this.stopResendInterval();
    }, 1000);
  }

  private stopResendInterval(): void {
    clearInterval(this.resendInterval);
  }
}
