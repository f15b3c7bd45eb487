import type { Provider } from '@angular/core';
import { PlatformDefinitionService } from '../services/platform-definition.service';
import {
  AppConfigToken,
  AttachmentsServiceToken,
  CodeScannerToken,
  ErrorTrackerToken,
  FileInfoServiceToken,
  HttpErrorsHandlerToken,
  LanguageServiceToken,
  NetworkServiceToken,
  SettingsModelToken,
  SupportedFeaturesValueObjectToken,
  ToastsServiceToken,
  TranslateServiceToken,
} from '../tokens';

/** What a test may set and read of the app behind the kit's tokens, and of the phone. */
export class KitServicesFake {
  online = true;
  ios = false;
  language = 'en';
  timezone: string | undefined = 'Europe/Moscow';
  scanned: string | undefined;
  /** Texts by key; a key without one answers itself. */
  texts: Record<string, unknown> = {};
  readonly toasts: string[] = [];
  readonly errorToasts: string[] = [];
  readonly reports: unknown[] = [];
  readonly httpFailures: number[] = [];

  provide(): Provider[] {
    return [
      { provide: PlatformDefinitionService, useValue: { isIos: () => this.ios } },
      {
        provide: TranslateServiceToken,
        useValue: { instant: (key: string, params?: Record<string, unknown>) => this.translate(key, params) },
      },
      {
        provide: NetworkServiceToken,
        useValue: { hasConnection: () => this.online, showNetworkAlert: () => Promise.resolve() },
      },
      {
        provide: FileInfoServiceToken,
        useValue: { isImageType: (type: string) => /^image\/(jpeg|png)$/.test(type) },
      },
      {
        provide: LanguageServiceToken,
        useValue: {
          getAppLanguage: () => this.language,
          getFirstDayOfWeek: () => (this.language === 'ru' ? 1 : 0),
        },
      },
      { provide: SettingsModelToken, useValue: { getSetting: () => this.timezone } },
      {
        provide: CodeScannerToken,
        useValue: { nfcAvailable: false, scan: () => Promise.resolve(this.scanned) },
      },
      { provide: AppConfigToken, useValue: { domainUrl: 'https://clients.example.test/' } },
      {
        provide: ToastsServiceToken,
        useValue: {
          showActionCompleteToast: ({ message }: { message: string }) => this.toasts.push(message),
          showErrorToast: ({ message }: { message: string }) => this.errorToasts.push(message),
        },
      },
      {
        provide: HttpErrorsHandlerToken,
        useValue: { handleErrorResponse: ({ status }: { status: number }) => this.httpFailures.push(status) },
      },
      { provide: ErrorTrackerToken, useValue: { sendError: (error: unknown) => this.reports.push(error) } },
      { provide: SupportedFeaturesValueObjectToken, useValue: { QR_SCANNER: true } },
      {
        provide: AttachmentsServiceToken,
        useValue: {
          uploadAttachment: () => Promise.reject(new Error('Give the test an uploader of its own')),
        },
      },
    ];
  }

  private translate(key: string, params: Record<string, unknown> = {}): unknown {
    const text = this.texts[key] ?? key;
    if (typeof text !== 'string') return text;
    return text.replace(/\{\s*(\w+)\s*\}/g, (_, name: string) => String(params[name]));
  }
}
