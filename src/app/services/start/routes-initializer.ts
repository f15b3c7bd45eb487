import { inject, Injectable, Injector } from '@angular/core';
import { Environment } from '@app/core/configuration/environment';
import { StatusBarInitializer } from '@app/core/device/status-bar-initializer';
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
  private readonly injector = inject(Injector);

  async setLoginPage(): Promise<void> {
    await this.open('/login');
  }

  /** Where an agent can choose a way on when the app can't start with the stored data. */
  async setStartFailedPage(): Promise<void> {
    await this.open('/start-failed');
  }

  /** Opens nothing when the installed version must be replaced first: the prompt for that then stays in front. */
  async setRootPage(): Promise<void> {
    if (this.environment.isDevelopment()) return this.setRootPageForDevelopers();

    // Only signed-in agents are asked to update, so the sign-in page does without the code for it.
    const { UpdateHandler } = await import('@app/services/updates/update-handler');
    const updateHandler = this.injector.get(UpdateHandler);
    const mustAskFirst = await updateHandler.hasCachedHardUpdate();
    if (mustAskFirst && !(await updateHandler.checkForUpdate())) return;
    await this.open('/issues');
    if (!mustAskFirst) void updateHandler.checkForUpdate();
  }

  private async setRootPageForDevelopers(): Promise<void> {
    await this.open('/issues');
    if (this.routesStackService.needRestoreRoutes()) void this.routesStackService.restoreRoutesStack();
    this.routesStackService.initRecording();
    // Not awaited: the first page is drawn only when the start has ended.
    void this.splashScreenService.hide().then(() => this.statusBarInitializer.initialize());
  }

  private async open(path: string): Promise<void> {
    await this.navController.navigateRoot(path, { replaceUrl: true, animated: false });
  }
}
