import { HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { DeviceInfoService } from '@app/core/device/device-info.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceGoogleServices } from '@device/google-services/device-google-services';
import type { RequestContext } from '@kit/http/http-client-result';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { AccountNameParser } from './account-name-parser';
import { BUILD_SETTINGS } from './build-settings';

type Headers = Record<string, string>;

/** The server, token and identity of the signed-in agent, and every header that is made of them. */
@Injectable({ providedIn: 'root' })
export class AppConfig {
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly accountNameParser = inject(AccountNameParser);
  private readonly signedInSession = inject(SignedInSession);
  private readonly deviceInfoService = inject(DeviceInfoService);
  private readonly platform = inject(PlatformDefinitionService);

  readonly apiVersion = 'v1';
  readonly requestersAppAndroidId = BUILD_SETTINGS.requestersAppAndroidId;
  readonly requestersAppIosId = BUILD_SETTINGS.requestersAppIosId;

  domainUrl = '';
  token = '';
  userId = '';
  accountName = '';
  envDomain = '';
  appVersion = '';
  /** False until the device has told whether it has Google's services. */
  gmsAvailable = false;
  readonly gmsAnswer = this.askForGoogleServices(inject(DeviceGoogleServices));
  /** The session to which the server, token and user above belong; missing before the first sign-in. */
  session?: AbortSignal;

  private readonly versionRead = this.readVersion(inject(DeviceApp));

  async initialize(): Promise<void> {
    const session = this.signedInSession.ended;
    const user = await this.currentUserDbSource.loadUser();
    this.token = (await this.currentUserDbSource.loadAccessToken()) ?? '';
    this.domainUrl = (await this.currentUserDbSource.loadDomainUrl()) ?? '';
    this.envDomain = (await this.currentUserDbSource.loadEnvDomain()) ?? '';
    this.userId = user ? String(user.id) : '';
    this.accountName = user?.account ?? '';
    this.session = session;
    // The authorized client takes its headers once, so they must be whole by now.
    await this.versionRead;
  }

  get baseApiUrl(): string {
    return `${this.domainUrl}mobile/`;
  }

  get requestContext(): RequestContext {
    return { accountName: this.accountName, userId: this.userId };
  }

  requestHeaders(): HttpHeaders {
    return new HttpHeaders(this.authorizedHeaders());
  }

  requestHttpClientHeaders(): Headers {
    return this.authorizedHeaders();
  }

  loginHeaders(): HttpHeaders {
    return new HttpHeaders(this.anonymousHeaders());
  }

  headersForGeolocationPlugin(): Headers {
    return { 'Content-Type': 'application/json', ...this.authorizedHeaders() };
  }

  accountNameWithEnvDomain(): string {
    const { envDomain, parkedDomain } = this.accountNameParser.parseDomainUrl(this.domainUrl);
    // The address writes a host name with non-Latin letters in Latin ones, which a header can carry.
    if (parkedDomain) return new URL(this.domainUrl).host;
    return [this.accountName, envDomain ?? this.envDomain].filter(Boolean).join('.');
  }

  private anonymousHeaders(): Headers {
    const deviceInfo = `${this.deviceInfoService.getDeviceInfo()} (${this.deviceInfoService.getSystemInfo()})`;
    return {
      Accept: `application/vnd.wexlon.mobile.${this.apiVersion}`,
      'X-Wexlon-AppVersion': this.appVersion,
      // A maker's name may hold letters that a header can't carry, and the request would then not be sent.
      'X-Wexlon-DeviceInfo': deviceInfo.replace(/[^ -~]/g, '?'),
    };
  }

  private authorizedHeaders(): Headers {
    return {
      Authorization: `Bearer ${this.token}`,
      ...this.anonymousHeaders(),
      'X-Wexlon-UserId': this.userId,
      'X-Wexlon-AccountName': this.accountNameWithEnvDomain(),
    };
  }

  private async readVersion(deviceApp: DeviceApp): Promise<void> {
    this.appVersion = await deviceApp.versionNumber().catch(() => '');
  }

  private async askForGoogleServices(googleServices: DeviceGoogleServices): Promise<boolean> {
    const { available } = await googleServices.isAvailable().catch(() => ({ available: false }));
    return (this.gmsAvailable = available || this.platform.isIos());
  }
}
