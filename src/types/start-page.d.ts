/** What the start page's inline script sets before any of the app's scripts run. */
interface BuildMeta {
  accessToken: string;
  environment: string;
  versionName: string;
}

interface Window {
  BUILD_META?: BuildMeta;
  NativeFile?: typeof File;
}
