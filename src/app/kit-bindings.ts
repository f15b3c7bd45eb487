import type { Provider } from '@angular/core';
import { MapLinkSettings } from '@kit/directives/map-link-settings';
import {
  AppConfigToken,
  AttachmentsServiceToken,
  ClickGeneratedLinkDirectiveToken,
  CodeScannerToken,
  ErrorTrackerToken,
  FileInfoServiceToken,
  HttpErrorsHandlerToken,
  LanguageServiceToken,
  LoaderProviderToken,
  NetworkServiceToken,
  SettingsModelToken,
  SupportedFeaturesValueObjectToken,
  ToastsServiceToken,
  TranslateServiceToken,
} from '@kit/tokens';
import { TranslateService } from '@ngx-translate/core';
import { AppFeatures } from './app-features';
import { AppConfig } from './core/configuration/app-config';
import { BUILD_SETTINGS } from './core/configuration/build-settings';
import { ErrorTrackerService } from './core/error-tracker/error-tracker.service';
import { ErrorsHandler } from './core/http/errors-handler';
import { NetworkService } from './core/network/network.service';
import { SettingsModel } from './core/settings/settings.model';
import { LanguageService } from './core/ui/language.service';
import { LoaderProvider } from './core/ui/loader.provider';
import { ToastsService } from './core/ui/toasts.service';
import { ClickGeneratedLinkDirective } from './directives/click-generated-link.directive';
import { AttachmentsService } from './services/files/attachments.service';
import { FileInfoService } from './services/files/file-info.service';
import { CodeScannerService } from './services/scanner/code-scanner.service';

/** Everything that the component library needs from the app. */
export const KIT_BINDINGS: Provider[] = [
  { provide: AttachmentsServiceToken, useExisting: AttachmentsService },
  { provide: NetworkServiceToken, useExisting: NetworkService },
  { provide: FileInfoServiceToken, useExisting: FileInfoService },
  { provide: TranslateServiceToken, useExisting: TranslateService },
  { provide: LanguageServiceToken, useExisting: LanguageService },
  { provide: SettingsModelToken, useExisting: SettingsModel },
  { provide: CodeScannerToken, useExisting: CodeScannerService },
  { provide: AppConfigToken, useExisting: AppConfig },
  { provide: ToastsServiceToken, useExisting: ToastsService },
  { provide: LoaderProviderToken, useExisting: LoaderProvider },
  { provide: HttpErrorsHandlerToken, useExisting: ErrorsHandler },
  { provide: ErrorTrackerToken, useExisting: ErrorTrackerService },
  { provide: SupportedFeaturesValueObjectToken, useExisting: AppFeatures },
  ClickGeneratedLinkDirective,
  { provide: ClickGeneratedLinkDirectiveToken, useExisting: ClickGeneratedLinkDirective },
  {
    provide: MapLinkSettings,
    useValue: { clientId: BUILD_SETTINGS.mapClientId, signingKey: BUILD_SETTINGS.mapSigningKey },
  },
];
