import { inject, Injectable } from '@angular/core';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { StoreNames } from '@app/core/database/store-names';
import { DeviceInfoService } from '@app/core/device/device-info.service';
import { RoutesInitializer } from '@app/services/start/routes-initializer';
import { StepError } from '@app/services/start/steps';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { TranslateService } from '@ngx-translate/core';
import { AuthorizationService } from './authorization.service';
import { QrAuthApiSource } from './qr-auth.api-source';
import { QrAuthErrorToast } from './qr-auth-error-toast';
import { QrAuthLinkParser } from './qr-auth-link.parser';
import { qrAuthServer, type QrAuthServer, shownHost } from './qr-auth-server';
import { SignInFailure } from './sign-in-failure';
import { SignInTurns } from './sign-in-turns';

/** The agent is told of a useless link only when they have scanned it themselves. */
export type QrAuthSource = 'scanner' | 'deeplink';

@Injectable({ providedIn: 'root' })
export class QrAuthUseCase {
  private readonly linkParser = inject(QrAuthLinkParser);
  private readonly errorToast = inject(QrAuthErrorToast);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly signInTurns = inject(SignInTurns);
  private readonly deviceInfoService = inject(DeviceInfoService);
  private readonly qrAuthApiSource = inject(QrAuthApiSource);
  private readonly authorizationService = inject(AuthorizationService);
  private readonly routesInitializer = inject(RoutesInitializer);
  private readonly storeNames = inject(StoreNames);
  private readonly session = inject(SignedInSession);
  private readonly alertService = inject(AlertService);
  private readonly translate = inject(TranslateService);

  private isProcessing = false;

  async execute(text: string, source: QrAuthSource): Promise<void> {
    if (this.isProcessing) return;
    this.isProcessing = true;
    try {
      await this.follow(text, source);
    } finally {
      this.isProcessing = false;
    }
  }

  private async follow(text: string, source: QrAuthSource): Promise<void> {
    // Somebody else may sign in while the question is open.
    const { ended } = this.session;
    const link = this.linkParser.parse(text);
    const server = link.status === 'ok' ? qrAuthServer(link.domain, BUILD_SETTINGS) : undefined;
    if (link.status === 'ok' && server) {
      if (!(await this.storeNames.knowsServer(server.domainUrl)) && !(await this.agrees(link.domain))) return;
      await this.signInTurns.take(
        () => this.loaderProvider.during(() => this.signIn(server, link.token), { holdsApp: true }),
        ended,
      );
    } else if (source === 'scanner') {
      if (link.status === 'wrong-app') this.errorToast.showWrongApp();
      else this.errorToast.showInvalidQr();
    }
  }

  /** Anybody can make a link to their own server, which the app would then trust. */
  private agrees(domain: string): Promise<boolean> {
    const text = (key: string) => this.translate.instant(key, { server: shownHost(domain) }) as string;
    const [header, message] = ['header', 'message'].map((key) => text(`pages.login.unknown-server.${key}`));
    return this.alertService.asks(header, message, text('pages.login.enter'));
  }

  private async signIn({ domainUrl, envDomain }: QrAuthServer, token: string): Promise<void> {
    try {
      const deviceUuid = this.deviceInfoService.getDeviceUuid();
      const answer = await this.qrAuthApiSource.exchange(domainUrl, token, deviceUuid);
      const { account, email = '' } = answer.user;
      const fields = { accountName: account, login: email };
      await this.authorizationService.login({ domainUrl, envDomain, answer, fields });
    } catch (error) {
      if (error instanceof StepError) await this.routesInitializer.setStartFailedPage();
      // Without a network the agent has been told already.
      else if (error instanceof SignInFailure && error.reason !== 'offline') {
        this.errorToast.showByStatus(error.status);
      } else if (!(error instanceof SignInFailure)) throw error;
    }
  }
}
