import { inject, Injectable } from '@angular/core';
import { Environment } from '@app/services/configuration/environment';
import { StatusBarInitializer } from '@app/services/device/status-bar-initializer';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutesStackService } from './routes-stack.service';
import { SplashScreenService } from './splash-screen.service';

/** Opens the page that a start, a sign-in or a sign-out ends on. */
@Injectable({ providedIn: 'root' })
export class RoutesInitializer {
  private readonly navController = inject(NavController);
  private readonly environment = inject(Environment);
  private readonly routesStackService = inject(RoutesStackService);
  private readonly splashScreenService = inject(SplashScreenService);
  private readonly statusBarInitializer = inject(StatusBarInitializer);

  async setLoginPage(): Promise<void> {
    await this.open('/login');
  }

  /** Where an agent can choose a way on when the app can't start with the stored data. */
  async setStartFailedPage(): Promise<void> {
    await this.open('/start-failed');
  }

  async setRootPage(): Promise<void> {
    await this.open('/issues');
    if (!this.environment.isDevelopment()) return;

    if (this.routesStackService.needRestoreRoutes()) void this.routesStackService.restoreRoutesStack();
    this.routesStackService.initRecording();
    // Not awaited: the first page is drawn only when the start has ended.
    void this.splashScreenService.hide().then(() => this.statusBarInitializer.initialize());
  }

  private async open(path: string): Promise<void> {
    await this.navController.navigateRoot(path, { replaceUrl: true, animated: false });
  }
}
