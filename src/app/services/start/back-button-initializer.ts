import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavService } from '@app/services/ui/nav.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import {
  AlertController,
  type IonRouterOutlet,
  MenuController,
  ModalController,
  Platform,
  PopoverController,
} from '@ionic/angular';

const SIGN_IN_ADDRESS = '/login';
const ROOT_ADDRESSES = ['/issues', SIGN_IN_ADDRESS];

/** The app's own rule for the hardware back button; overlays and the side menu still close first. */
@Injectable({ providedIn: 'root' })
export class BackButtonInitializer {
  private readonly platform = inject(Platform);
  private readonly deviceApp = inject(DeviceApp);
  private readonly router = inject(Router);
  private readonly navService = inject(NavService);
  private readonly menuController = inject(MenuController);
  private readonly overlays = [inject(ModalController), inject(PopoverController), inject(AlertController)];

  initialize(routerOutlet: IonRouterOutlet): void {
    // Stands above the framework's own page navigation, which would leave a page without asking this rule.
    this.platform.backButton.subscribeWithPriority(1, () => undefined);
    this.deviceApp.backButton$.subscribe(() => void this.handle(routerOutlet));
  }

  private async handle(routerOutlet: IonRouterOutlet): Promise<void> {
    if (await this.isAnythingOpen()) return;

    const address = this.router.url;
    const canGoBack = routerOutlet.canGoBack();
    if (ROOT_ADDRESSES.includes(address) && (address === SIGN_IN_ADDRESS || !canGoBack)) {
      await this.deviceApp.exit();
    } else if (canGoBack) {
      this.navService.back();
    }
  }

  private async isAnythingOpen(): Promise<boolean> {
    const open = await Promise.all([
      this.menuController.isOpen(),
      ...this.overlays.map((controller) => controller.getTop()),
    ]);
    return open.some(Boolean);
  }
}
