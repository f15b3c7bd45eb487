import type { Provider } from '@angular/core';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import { AppConfig } from '@app/services/configuration/app-config';
import { BUILD_SETTINGS } from '@app/services/configuration/build-settings';
import { ErrorTrackerService } from '@app/services/error-tracker/error-tracker.service';
import { AttachmentsService } from '@app/services/files/attachments.service';
import { FileInfoService } from '@app/services/files/file-info.service';
import { ErrorsHandler } from '@app/services/http/errors-handler';
import { NetworkService } from '@app/services/network/network.service';
import { CodeScannerService } from '@app/services/scanner/code-scanner.service';
import { SettingsModel } from '@app/services/settings/settings.model';
import { LanguageService } from '@app/services/ui/language.service';
import { LoaderProvider } from '@app/services/ui/loader.provider';
import { ToastsService } from '@app/services/ui/toasts.service';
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

/** The one road on which the component library reaches the app. */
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
