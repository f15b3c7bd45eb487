import { inject, Injectable, signal } from '@angular/core';
import { RememberMeService } from '@app/core/session/remember-me.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { LanguageService } from '@app/core/ui/language.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { LoginResponse } from '@app/models/current-user';
import { CameraScannerService } from '@app/services/scanner/camera-scanner.service';
import { AuthorizationService } from '@app/services/sign-in/authorization.service';
import { LoginApiSource } from '@app/services/sign-in/login.api-source';
import { QrAuthUseCase } from '@app/services/sign-in/qr-auth.use-case';
import { type SignInErrors, SignInFailure } from '@app/services/sign-in/sign-in-failure';
import {
  type SignInFields,
  type SignInRequest,
  SignInRequestBuilder,
} from '@app/services/sign-in/sign-in-request.builder';
import { SignInTurns } from '@app/services/sign-in/sign-in-turns';
import { RoutesInitializer } from '@app/services/start/routes-initializer';
import { StepError } from '@app/services/start/steps';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';

@Injectable()
export class LoginViewModel {
  private readonly translate = inject(TranslateService);
  private readonly requestBuilder = inject(SignInRequestBuilder);
  private readonly loginApiSource = inject(LoginApiSource);
  private readonly authorizationService = inject(AuthorizationService);
  private readonly rememberMeService = inject(RememberMeService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly routesInitializer = inject(RoutesInitializer);
  private readonly languageService = inject(LanguageService);
  private readonly modalController = inject(ModalController);
  private readonly cameraScannerService = inject(CameraScannerService);
  private readonly qrAuthUseCase = inject(QrAuthUseCase);
  private readonly signInTurns = inject(SignInTurns);
  private readonly session = inject(SignedInSession);

  readonly model = signal<SignInFields>({ account_name: '', login: '', password: '' });
  readonly remember = signal(true);
  readonly showPassword = signal(false);
  readonly errors = signal<SignInErrors>({});
  readonly isInfoModalOpened = signal(false);
  readonly isIncorrectAppModalOpened = signal(false);

  change(field: keyof SignInFields, value: string): void {
    this.model.update((model) => ({ ...model, [field]: value }));
  }

  isValidInputs(): boolean {
    const { account_name, login, password } = this.model();
    this.errors.set({});
    if (!account_name) this.showError('account_name', 'pages.login.incorrect-account');
    else if (!login || !password) this.showError('login', 'pages.login.incorrect-login');
    else return true;
    return false;
  }

  async submit(): Promise<void> {
    await this.signInTurns.take(() => this.signInByPassword());
  }

  private async signInByPassword(): Promise<void> {
    let request: SignInRequest | undefined;
    try {
      request = this.requestBuilder.build(this.model());
      await this.login(request, await this.loginApiSource.login(request.domainUrl, request.credentials));
    } catch (error) {
      if (request && error instanceof SignInFailure && error.errors.otp_required) {
        await this.openOtpCodeFormModal(error.errors, request);
      } else {
        await this.handleFailure(error);
      }
    }
  }

  async loginByQr(): Promise<void> {
    const text = await this.cameraScannerService.scan();
    if (text) await this.qrAuthUseCase.execute(text, 'scanner');
  }

  private async login({ domainUrl, envDomain }: SignInRequest, answer: LoginResponse): Promise<void> {
    const { account_name: accountName, login } = this.model();
    const fields = this.remember() ? { accountName, login } : undefined;
    await this.loaderProvider.during(
      () => this.authorizationService.login({ domainUrl, envDomain, answer, fields }),
      { holdsApp: true },
    );
  }

  async restoreLoginCredentials(): Promise<void> {
    const fields = await this.rememberMeService.getFields();
    if (!fields) return;
    this.model.update((model) => ({ ...model, account_name: fields.accountName, login: fields.login }));
  }

  /** Resolves when the form is open, not when it closes. */
  private async openOtpCodeFormModal(challenge: SignInErrors, request: SignInRequest): Promise<void> {
    this.change('password', '');
    this.languageService.setAppLanguage(challenge.account_locale);
    const { OtpCodeFormModalComponent } = await import('./otp-code-form/otp-code-form-modal.component');
    const modal = await this.modalController.create({
      component: OtpCodeFormModalComponent,
      componentProps: {
        domainUrl: request.domainUrl,
        credentials: request.credentials,
        otpToken: challenge.otp_token,
        remainingSecondsTimeToResend: challenge.remaining_seconds_time_to_resend,
        email: challenge.receiver_email,
      },
    });
    const { ended } = this.session;
    await modal.present();
    void this.followCodeForm(modal, request, ended);
  }

  /** @param since the session in which the form was opened. The agent may have signed in by a link meanwhile. */
  private async followCodeForm(
    modal: HTMLIonModalElement,
    request: SignInRequest,
    since: AbortSignal,
  ): Promise<void> {
    const { data } = await modal.onDidDismiss<LoginResponse>();
    if (!data) return;
    const signIn = () => this.login(request, data).catch((error: unknown) => this.handleFailure(error));
    await this.signInTurns.take(signIn, since);
  }

  private async handleFailure(error: unknown): Promise<void> {
    // The server has accepted the agent, but the phone could not open their data.
    if (error instanceof StepError) return this.routesInitializer.setStartFailedPage();

    if (error instanceof SignInFailure && error.reason === 'refused') {
      this.errors.set(error.errors);
      this.isIncorrectAppModalOpened.set(error.errors.incorrect_app === true);
    } else if (error instanceof SignInFailure && error.reason === 'unreachable') {
      this.showError('account_name', 'pages.login.server-unreachable');
    } else {
      this.showError('account_name', 'pages.login.incorrect-account');
    }
  }

  private showError(field: 'account_name' | 'login', key: string): void {
    this.errors.set({ [field]: this.translate.instant(key) as string });
  }
}
