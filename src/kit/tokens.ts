import { InjectionToken } from '@angular/core';
import type { AttachmentUpload, AttachmentUploadOptions } from './attachments/attachment-upload';
import type { HttpClientResult, HttpFailure, RequestContext } from './http/http-client-result';

/* Everything that the kit needs from the app. `kit-bindings.ts` connects each token with a service. */

export interface KitTranslateService {
  /** A key that names a group of texts answers the group as a map. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- what a key holds is the translation file's affair
  instant(key: string, params?: Record<string, unknown>): any;
}

export interface KitNetworkService {
  hasConnection(showToast?: boolean): boolean;
  showNetworkAlert(): Promise<void>;
}

export interface KitAttachmentsService {
  /** Never rejects. A failure is an unsuccessful result, with the status 0 when no server was reached. */
  uploadAttachment(
    attachment: AttachmentUpload,
    options: AttachmentUploadOptions,
  ): Promise<HttpClientResult<{ id: number }>>;
}

export interface KitFileInfoService {
  isImageType(mimeType: string): boolean;
}

export interface KitLanguageService {
  getAppLanguage(): string;
  /** 0 for Sunday, 1 for Monday. */
  getFirstDayOfWeek(): number;
}

export interface KitSettingsModel {
  getSetting(key: 'timezone'): string | undefined;
}

export interface KitCodeScanner {
  scan(): Promise<string | undefined>;
  readonly nfcAvailable: boolean;
}

export interface KitAppConfig {
  /** The account's base address, always ending in "/". */
  readonly domainUrl: string;
}

export interface KitToastsService {
  showActionCompleteToast(options: { message: string }): unknown;
  showErrorToast(options: { message: string }): unknown;
}

export interface KitHttpErrorsHandler {
  handleErrorResponse(failure: HttpFailure, context: RequestContext): void;
  /** Tells the agent the reasons of a refusal. */
  showRefusal(reasons: unknown): Promise<void>;
}

export interface KitErrorTracker {
  sendError(error: unknown, extra?: Record<string, unknown>): void;
}

export interface KitGeneratedLinkHandler {
  onClick(event: Event): void;
}

export interface KitSupportedFeatures {
  readonly QR_SCANNER: boolean;
}

export const TranslateServiceToken = new InjectionToken<KitTranslateService>('TranslateService');
export const NetworkServiceToken = new InjectionToken<KitNetworkService>('NetworkService');
export const AttachmentsServiceToken = new InjectionToken<KitAttachmentsService>('AttachmentsService');
export const FileInfoServiceToken = new InjectionToken<KitFileInfoService>('FileInfoService');
export const LanguageServiceToken = new InjectionToken<KitLanguageService>('LanguageService');
export const SettingsModelToken = new InjectionToken<KitSettingsModel>('SettingsModel');
export const CodeScannerToken = new InjectionToken<KitCodeScanner>('CodeScanner');
export const AppConfigToken = new InjectionToken<KitAppConfig>('AppConfig');
export const LoaderProviderToken = new InjectionToken<object>('LoaderProvider');
export const ToastsServiceToken = new InjectionToken<KitToastsService>('ToastsService');
export const HttpErrorsHandlerToken = new InjectionToken<KitHttpErrorsHandler>('HttpErrorsHandler');
export const ErrorTrackerToken = new InjectionToken<KitErrorTracker>('ErrorTracker');
export const ClickGeneratedLinkDirectiveToken = new InjectionToken<KitGeneratedLinkHandler>(
  'ClickGeneratedLinkDirective',
);
export const SupportedFeaturesValueObjectToken = new InjectionToken<KitSupportedFeatures>(
  'SupportedFeaturesValueObject',
);
