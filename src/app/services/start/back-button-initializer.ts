import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavService } from '@app/core/ui/nav.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import type { IonRouterOutlet } from '@ionic/angular';
import { MenuController } from '@ionic/angular/menu-controller';
import { Platform } from '@ionic/angular/platform';

const SIGN_IN_ADDRESS = '/login';
const OPEN_OVERLAY = ':is(ion-modal, ion-popover, ion-alert):not(.overlay-hidden)';
const OPEN_MENU = 'ion-menu.show-menu';
const ROOT_ADDRESSES = ['/issues', SIGN_IN_ADDRESS];

/** The part of the browser's list of pages that is used here. Some older browsers lack the list. */
interface BrowserHistory {
  addEventListener(type: 'navigate', handle: (event: BrowserNavigation) => void): void;
}
interface BrowserNavigation extends Event {
  navigationType: string;
  userInitiated: boolean;
  info?: unknown;
}

/** What the phone's back button does. It first closes windows and the side menu. */
@Injectable({ providedIn: 'root' })
export class BackButtonInitializer {
  private readonly platform = inject(Platform);
  private readonly deviceApp = inject(DeviceApp);
  private readonly router = inject(Router);
  private readonly navService = inject(NavService);
  private readonly menuController = inject(MenuController);

  /** While pages change, the address is already that of the new page, but the agent may still see the old one. */
  private isPageChanging = false;

  initialize(routerOutlet: IonRouterOutlet): void {
    routerOutlet.stackWillChange.subscribe(() => (this.isPageChanging = true));
    routerOutlet.stackDidChange.subscribe(() => (this.isPageChanging = false));
    // Comes before the framework's own handler, which would leave any page.
    this.platform.backButton.subscribeWithPriority(1, () => undefined);
    this.deviceApp.backButton$.subscribe(() => void this.handle(routerOutlet));
    const { navigation } = window as { navigation?: BrowserHistory };
    navigation?.addEventListener('navigate', (event) => this.closeWindowFirst(event));
  }

  /** The browser's back button would change the page below an open window, so the window is closed instead. */
  private closeWindowFirst(event: BrowserNavigation): void {
    // An iPhone also calls it the user's when a tap makes the app itself go back, which then brings an `info`.
    const isButton = event.navigationType === 'traverse' && event.userInitiated && !event.info;
    if (!isButton || !event.cancelable || !document.querySelector(`${OPEN_OVERLAY}, ${OPEN_MENU}`)) return;
    event.preventDefault();
    document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  }

  private async handle(routerOutlet: IonRouterOutlet): Promise<void> {
    if (await this.isAnythingOpen()) return;

    const address = this.router.url;
    const canGoBack = routerOutlet.canGoBack();
    if (ROOT_ADDRESSES.includes(address) && (address === SIGN_IN_ADDRESS || !canGoBack)) {
      if (!this.isPageChanging) await this.deviceApp.exit();
    } else if (canGoBack) {
      this.navService.back();
    }
  }

  private async isAnythingOpen(): Promise<boolean> {
    // The framework keeps closed windows in the document and marks them as hidden.
    const hasOpenOverlay = document.querySelector(OPEN_OVERLAY) !== null;
    return hasOpenOverlay || (await this.menuController.isOpen());
  }
}
