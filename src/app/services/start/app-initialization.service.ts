import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { SqlService } from '@app/core/database/sql.service';
import { StoreNames } from '@app/core/database/store-names';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { LanguageService } from '@app/core/ui/language.service';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { StartDataMigration } from '@app/services/legacy-data/start-data.migration';
import { NfcReader } from '@app/services/scanner/nfc-reader';
import { AuthorizationService } from '@app/services/sign-in/authorization.service';
import { DeviceInformation } from '@device/device-information/device-information';
import { filter, firstValueFrom } from 'rxjs';
import { RoutesInitializer } from './routes-initializer';
import { runSteps, type Step } from './steps';

/** Starts the app. The framework draws nothing before `initializeApp` has ended, so it always ends with a page. */
@Injectable({ providedIn: 'root' })
export class AppInitializationService {
  private readonly deviceInformation = inject(DeviceInformation);
  private readonly sqlService = inject(SqlService);
  private readonly startDataMigration = inject(StartDataMigration);
  private readonly storeNames = inject(StoreNames);
  private readonly languageService = inject(LanguageService);
  private readonly filesManagerService = inject(FilesManagerService);
  private readonly nfcReader = inject(NfcReader);
  private readonly authorizationService = inject(AuthorizationService);
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly routesInitializer = inject(RoutesInitializer);
  private readonly router = inject(Router);
  private readonly errorTracker = inject(ErrorTrackerService);

  async initializeApp(): Promise<void> {
    await runSteps(this.steps(), (error, extra) => this.errorTracker.sendError(error, extra));
    if (this.showsComponentLibrary()) return;
    try {
      // The first page can be drawn while the rest is still starting.
      if (await this.hasSignedInUser()) await Promise.race([this.startAuthorized(), this.firstPage()]);
      else await this.routesInitializer.setLoginPage();
    } catch (error) {
      this.errorTracker.sendError(error);
      await this.routesInitializer.setStartFailedPage();
    }
  }

  async startAuthorized(): Promise<void> {
    await this.authorizationService.resume();
  }

  private async firstPage(): Promise<void> {
    await firstValueFrom(this.router.events.pipe(filter((event) => event instanceof NavigationEnd)));
  }

  /** A stored sign-in without its user is useless, so the agent signs in again. */
  private async hasSignedInUser(): Promise<boolean> {
    const isAuthenticated = await this.authorizationService.isAuthenticated();
    return isAuthenticated && (await this.currentUserDbSource.loadUser()) !== null;
  }

  /** The only page that a developer can open without signing in. */
  private showsComponentLibrary(): boolean {
    return BUILD_SETTINGS.hasComponentLibrary && location.pathname.startsWith('/component-library');
  }

  private steps(): Step[] {
    return [
      { name: 'read the device facts', run: () => this.deviceInformation.load(), beginsAhead: true },
      { name: 'start the database plugin', run: () => this.sqlService.initialize() },
      { name: 'take over an earlier sign-in', run: () => this.startDataMigration.migrate() },
      { name: 'read whose data lie here', run: () => this.storeNames.load() },
      { name: 'choose the language', run: () => this.languageService.setAppLanguageFromSystem() },
      {
        name: 'prepare the files directory',
        run: () => this.filesManagerService.initialize(),
        beginsAhead: true,
      },
      { name: 'look for an NFC reader', run: () => this.nfcReader.initialize(), beginsAhead: true },
    ];
  }
}
