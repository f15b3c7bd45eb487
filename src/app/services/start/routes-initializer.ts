import { inject, Injectable, Injector } from '@angular/core';
import { Environment } from '@app/core/configuration/environment';
import { StatusBarInitializer } from '@app/core/device/status-bar-initializer';
import { afterPaint } from '@app/core/ui/after-paint';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutesStackService } from './routes-stack.service';
import { SplashScreenService } from './splash-screen.service';

/** Opens the page with which a start, a sign-in or a sign-out ends. */
@Injectable({ providedIn: 'root' })
export class RoutesInitializer {
  private readonly navController = inject(NavController);
  private readonly environment = inject(Environment);
  private readonly routesStackService = inject(RoutesStackService);
  private readonly splashScreenService = inject(SplashScreenService);
  private readonly statusBarInitializer = inject(StatusBarInitializer);
  private readonly injector = inject(Injector);

  async setLoginPage(): Promise<void> {
    await this.open('/login');
  }

  /** On this page the agent chooses what to do when the stored data can't be opened. */
  async setStartFailedPage(): Promise<void> {
    await this.open('/start-failed');
  }

  /** Opens nothing when the app must be updated first: the prompt for that stays in front. */
  async setRootPage(): Promise<void> {
    if (this.environment.isDevelopment()) return this.setRootPageForDevelopers();

    // Only signed-in agents are asked to update, so the sign-in page doesn't load this code.
    const { UpdateHandler } = await import('@app/services/updates/update-handler');
    const updateHandler = this.injector.get(UpdateHandler);
    const mustAskFirst = await updateHandler.hasCachedHardUpdate();
    if (mustAskFirst && !(await updateHandler.checkForUpdate())) return;
    await this.open('/issues');
    if (!mustAskFirst) afterPaint(() => void updateHandler.checkForUpdate());
  }

  private async setRootPageForDevelopers(): Promise<void> {
    await this.open('/issues');
    if (this.routesStackService.needRestoreRoutes()) void this.routesStackService.restoreRoutesStack();
    this.routesStackService.initRecording();
    // Not awaited, since the first page is drawn only after the start has ended.
    void this.splashScreenService.hide().then(() => this.statusBarInitializer.initialize());
  }

  private async open(path: string): Promise<void> {
    await this.navController.navigateRoot(path, { replaceUrl: true, animated: false });
  }
}
