import { inject, Injectable } from '@angular/core';
import { DeviceStatusBar } from '@device/status-bar/device-status-bar';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';

/** Older web views report no safe areas, so the page must begin below the status bar. */
const MIN_WEB_VIEW_VERSION_WITH_SAFE_AREA = 140;
const BAR_COLOR = '#8c9eb2';

@Injectable({ providedIn: 'root' })
export class StatusBarInitializer {
  private readonly statusBar = inject(DeviceStatusBar);
  private readonly platform = inject(PlatformDefinitionService);

  async initialize(): Promise<void> {
    await this.statusBar.useLightStyle();
    if (this.needsSystemManagedInsets()) await this.setSystemManagedInsets();
    else await this.statusBar.setOverlaysWebView(true);
  }

  needsSystemManagedInsets(): boolean {
    const version = this.platform.androidWebViewVersion() ?? 0;
    return !this.platform.isIos() && version < MIN_WEB_VIEW_VERSION_WITH_SAFE_AREA;
  }

  async setSystemManagedInsets(): Promise<void> {
    await this.statusBar.setOverlaysWebView(false);
    await this.statusBar.setBackgroundColor(BAR_COLOR);
  }
}
