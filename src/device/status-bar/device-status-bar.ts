export abstract class DeviceStatusBar {
  abstract useLightStyle(): Promise<void>;
  abstract setOverlaysWebView(overlays: boolean): Promise<void>;
  abstract setBackgroundColor(color: string): Promise<void>;
}
