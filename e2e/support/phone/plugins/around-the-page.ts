import type { Plugin, RunningApp } from '../plugin';

const done = () => undefined;

/** Plugins that change what lies around the page. Nobody sees that here, so they only answer. */
export const aroundThePage: Record<string, (app: RunningApp) => Plugin> = {
  KeepAwake: () => ({ isSupported: () => ({ isSupported: true }), keepAwake: done, allowSleep: done }),
  ScreenOrientation: () => ({ lock: done, unlock: done }),
  SplashScreen: () => ({ hide: done }),
  StatusBar: () => ({ setStyle: done, setOverlaysWebView: done, setBackgroundColor: done }),
};
