import type { BuildSettings } from './build-settings.type';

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
