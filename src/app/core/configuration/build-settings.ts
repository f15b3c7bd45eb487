import { BUILD_SETTINGS as PRODUCTION_SETTINGS } from './build-settings.production';
import type { BuildSettings } from './build-settings.type';

/** Settings of the builds that developers run. */
export const BUILD_SETTINGS: BuildSettings = {
  ...PRODUCTION_SETTINGS,
  bareAccountsUseOwnOrigin: true,
  hasComponentLibrary: true,
};
