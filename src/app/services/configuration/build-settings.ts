import type { BuildSettings } from './build-settings.type';

/** Settings of the builds that developers run; the production build replaces this file. */
export const BUILD_SETTINGS: BuildSettings = {
  serviceLabel: 'wexlon',
  stagingLabel: 'wexlon-staging',
  androidAppId: 'com.example.fieldservice',
  iosAppId: '',
  requestersAppAndroidId: '',
  requestersAppIosId: '',
  mapClientId: '',
  mapSigningKey: '',
  bareAccountsUseOwnOrigin: true,
  errorTrackerAddress: '',
  hasComponentLibrary: true,
  productName: 'Wexlon',
};
