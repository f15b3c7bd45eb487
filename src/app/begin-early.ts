import { storedInBrowser } from '@device/preferences/device-preferences.browser';
import { startSqliteAhead } from '@device/sqlite/sqlite-worker';
import { ACCESS_TOKEN_KEY } from './core/session/current-user.db-source';
import { LOGIN_FIELDS_KEY } from './core/session/remember-me.service';

/**
 * Starts the browser's database before the framework, since it takes as long to start as the rest of the app. Only for
 * signed-in agents, and not on a phone, which has its own database.
 */
export function beginEarly(): void {
  const hasLogin = /"login":"[^"]/.test(storedInBrowser(LOGIN_FIELDS_KEY) ?? '');
  if (hasLogin && storedInBrowser(ACCESS_TOKEN_KEY)) startSqliteAhead();
}
