import type { BuildSettings } from './build-settings.type';

/** Stands in the place of the developers’ settings when the production build is made. */
export const BUILD_SETTINGS: BuildSettings = {
  serviceLabel: 'wexlon',
  stagingLabel: 'wexlon-staging',
  androidAppId: 'com.example.fieldservice',
  iosAppId: '',
  requestersAppAndroidId: '',
  requestersAppIosId: '',
  mapClientId: '',
  mapSigningKey: '',
  bareAccountsUseOwnOrigin: false,
  errorTrackerAddress: '',
  hasComponentLibrary: false,
  productName: 'Wexlon',
};
