import { readFileSync } from 'node:fs';
import type { PluginHeader } from './plugin-headers';
import type { System } from './system';

const BRIDGES: Record<System, string> = {
  ios: 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
  android: 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
};

/** What the page calls: the first with messages to plugins, the second with what would go wrong on a phone. */
export const [TO_PHONE, TELL_FAULT] = ['__toPhone', '__tellFault'];

/** What the shell puts into each page before the app's own scripts, around the real script of the bridge. */
export function pageScript(system: System, headers: PluginHeader[]): string {
  return `if (window === window.top && location.protocol !== 'about:') {
    // What the app tells only once would cover the page in every journey.
    localStorage.setItem('geolocationInformationModalShown', 'true');
    window.Capacitor = { DEBUG: false, isLoggingEnabled: false, Plugins: {} };
    window.CapacitorNativeConfig = { cookiesEnabled: false, httpEnabled: false };
    window.WEBVIEW_SERVER_URL = location.origin;
    (${connect.toString()})('${system}', window.${TO_PHONE});
    ${readFileSync(BRIDGES[system], 'utf8')}
    window.Capacitor.PluginHeaders = ${JSON.stringify(headers)};
    (${tellMissingCalls.toString()})(window.${TELL_FAULT});
    (${tellUnhandledErrors.toString()})(window.${TELL_FAULT});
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
function tellMissingCalls(tell: (message: string) => Promise<void>): void {
  window.Error = new Proxy(window.Error, {
    construct(target, values: unknown[], created: new () => Error) {
      const [message] = values;
      if (/ is not implemented on (ios|android)$/.test(String(message))) void tell(String(message));
      return Reflect.construct(target, values, created) as Error;
    },
  });
}

function tellUnhandledErrors(tell: (message: string) => Promise<void>): void {
  // What a plugin refuses has its message, but not in its stack.
  const tellOf = (error?: Error) => {
    // A phone has the app's files itself. Here they come from the server, and one may be on its way when the network goes.
    if (error?.message.includes('dynamically imported module')) return;
    void tell(`Nobody handles "${error?.message}": ${error?.stack}`);
  };
  window.addEventListener('error', ({ error }) => tellOf(error as Error));
  window.addEventListener('unhandledrejection', ({ reason }) => tellOf(reason as Error));
}
