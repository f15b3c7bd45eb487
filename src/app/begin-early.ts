import { storedInBrowser } from '@device/preferences/device-preferences.browser';
import { startSqliteAhead } from '@device/sqlite/sqlite-worker';
import { ACCESS_TOKEN_KEY } from './core/session/current-user.db-source';
import { LOGIN_FIELDS_KEY } from './core/session/remember-me.service';

/**
 * A browser's database engine takes as long to come up as the rest of the app. So for an agent who is signed in it
 * starts before the framework does. A phone has an engine of its own, and keeps nothing in the browser's store.
 */
export function beginEarly(): void {
  const hasLogin = /"login":"[^"]/.test(storedInBrowser(LOGIN_FIELDS_KEY) ?? '');
  if (hasLogin && storedInBrowser(ACCESS_TOKEN_KEY)) startSqliteAhead();
}
