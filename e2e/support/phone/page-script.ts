import { readFileSync } from 'node:fs';
import type { PluginHeader } from './plugin-headers';
import type { System } from './system';

const BRIDGES: Record<System, string> = {
  ios: 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
  android: 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
};

/** What the page calls. The first takes messages to plugins, the second names of calls that the phone lacks. */
export const [TO_PHONE, MISSING] = ['__toPhone', '__missingOnPhone'];

/** What the shell puts into each page before the app's own scripts, around the real script of the bridge. */
export function pageScript(system: System, headers: PluginHeader[]): string {
  return `if (window === window.top) {
    window.Capacitor = { DEBUG: false, isLoggingEnabled: false, Plugins: {} };
    window.CapacitorNativeConfig = { cookiesEnabled: false, httpEnabled: false };
    window.WEBVIEW_SERVER_URL = location.origin;
    (${connect.toString()})('${system}', window.${TO_PHONE});
    ${readFileSync(BRIDGES[system], 'utf8')}
    window.Capacitor.PluginHeaders = ${JSON.stringify(headers)};
    (${reportMissing.toString()})(window.${MISSING});
  }`;
}

function connect(system: System, toPhone: (message: { pluginId: string }) => Promise<void>): void {
  // An iPhone also gets everything that the page writes to the console.
  const post = (message: { pluginId: string }) =>
    message.pluginId === 'Console' ? undefined : void toPhone(message);
  if (system === 'ios')
    Object.assign(window, { webkit: { messageHandlers: { bridge: { postMessage: post } } } });
  else
    Object.assign(window, {
      androidBridge: { postMessage: (json: string) => post(JSON.parse(json) as { pluginId: string }) },
    });
}

/** Such a call never leaves the page: it fails with an error, which the app could swallow. */
function reportMissing(report: (message: string) => Promise<void>): void {
  window.Error = new Proxy(window.Error, {
    construct(target, values: unknown[], created: new () => Error) {
      const [message] = values;
      if (/ is not implemented on (ios|android)$/.test(String(message))) void report(String(message));
      return Reflect.construct(target, values, created) as Error;
    },
  });
}
