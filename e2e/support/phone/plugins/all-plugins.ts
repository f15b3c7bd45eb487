import type { Plugin, RunningApp } from '../plugin';
import { androidOnly } from './android-only';
import { app } from './app';
import { aroundThePage } from './around-the-page';
import { backgroundGeolocation } from './background-geolocation';
import { backgroundTask } from './background-task';
import { device } from './device';
import { fileOpener } from './file-opener';
import { fileTransfer } from './file-transfer';
import { filesystem } from './filesystem';
import { geolocation } from './geolocation';
import { http } from './http';
import { keyboard } from './keyboard';
import { network } from './network';
import { nfc } from './nfc';
import { preferences } from './preferences';
import { pushNotifications } from './push-notifications';
import { sqlite } from './sqlite';

/** Named as the page names them. */
const PLUGINS: Record<string, (app: RunningApp) => Plugin> = {
  ...aroundThePage,
  ...androidOnly,
  App: app,
  BackgroundGeolocation: backgroundGeolocation,
  BackgroundTask: backgroundTask,
  CapacitorHttp: http,
  CapacitorNfc: nfc,
  CapacitorSQLite: sqlite,
  Device: device,
  FileOpener: fileOpener,
  FileTransfer: fileTransfer,
  Filesystem: filesystem,
  Geolocation: geolocation,
  Keyboard: keyboard,
  Network: network,
  Preferences: preferences,
  PushNotifications: pushNotifications,
};

export function createPlugins(app: RunningApp): Record<string, Plugin> {
  return Object.fromEntries(Object.entries(PLUGINS).map(([name, create]) => [name, create(app)]));
}
