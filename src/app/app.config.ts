import { provideHttpClient } from '@angular/common/http';
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideZonelessChangeDetection,
} from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy } from '@angular/router';
import { TIME_ENTRIES_MODAL } from './components/async-actions/time-entries-modal';
import { OfflineCacheSheetsController } from './modals/offline-cache/offline-cache-sheets.controller';
import { ErrorTrackerService } from './core/error-tracker/error-tracker.service';
import { OfflineCacheSheets } from './services/offline-cache/offline-cache-sheets';
import { AuthorizationService } from './services/sign-in/authorization.service';
import { CurrentUserProvider } from './core/session/current-user.provider';
import { ATTACHMENT_PAGE } from './services/files/attachment-page';
import { CORRECTION_FORMS, type CorrectionForms } from './services/offline-actions/correction-forms';
import { SCANNER_SHEET } from './services/scanner/scanner-sheet';
import { AUTHORIZATION_SERVICE_TOKEN, CURRENT_USER_PROVIDER_TOKEN } from './core/session/sign-in.tokens';
import { AppInitializationService } from './services/start/app-initialization.service';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { APP_ROUTES } from './app.routes';
import { IONIC } from './ionic';
import { KIT_BINDINGS } from './kit-bindings';
import { TRANSLATIONS } from './translations';
import { warmUp } from './warm-up';

export const APP_CONFIG: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    provideHttpClient(),
    IONIC,
    provideRouter(APP_ROUTES),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // When a component's styles are added or removed, the browser checks every element of a long list again.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    provideAppInitializer(() => void warmUp().catch(() => undefined)),
    provideAppInitializer(() => inject(AppInitializationService).initializeApp()),
    { provide: ErrorHandler, useClass: ErrorTrackerService },
    // Looked up only when a 401 needs them, since both depend on the REST clients and the clients on the errors
    // handler.
    { provide: AUTHORIZATION_SERVICE_TOKEN, useExisting: AuthorizationService },
    { provide: CURRENT_USER_PROVIDER_TOKEN, useExisting: CurrentUserProvider },
    {
      provide: SCANNER_SHEET,
      useValue: () =>
        import('./modals/scanner-sheet/scanner-sheet.component').then((m) => m.ScannerSheetComponent),
    },
    {
      provide: ATTACHMENT_PAGE,
      useValue: () => import('./pages/attachment/attachment.page').then((m) => m.AttachmentPage),
    },
    {
      provide: CORRECTION_FORMS,
      useValue: {
        newTimeEntryModal: () =>
          import('./modals/new-time-entry/new-time-entry-modal.component').then(
            (m) => m.NewTimeEntryModalComponent,
          ),
        openStatusModalUseCase: () =>
          import('./modals/status-form/open-status-modal.use-case').then((m) => m.OpenStatusModalUseCase),
      } satisfies CorrectionForms,
    },
    {
      provide: TIME_ENTRIES_MODAL,
      useValue: () => import('./modals/time-entries/time-entries.modal').then((m) => m.TimeEntriesModal),
    },
    { provide: OfflineCacheSheets, useExisting: OfflineCacheSheetsController },
    TRANSLATIONS,
    KIT_BINDINGS,
  ],
};
