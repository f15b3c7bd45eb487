import { StatusBar, Style } from '@capacitor/status-bar';
import type { DeviceStatusBar } from './device-status-bar';

export class DeviceStatusBarPhone implements DeviceStatusBar {
  useLightStyle(): Promise<void> {
    return StatusBar.setStyle({ style: Style.Light });
  }

  setOverlaysWebView(overlay: boolean): Promise<void> {
    return StatusBar.setOverlaysWebView({ overlay });
  }

  setBackgroundColor(color: string): Promise<void> {
    return StatusBar.setBackgroundColor({ color });
  }
}
