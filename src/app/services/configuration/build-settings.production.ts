import type { BuildSettings } from './build-settings.type';

export const BUILD_SETTINGS: BuildSettings = {
  serviceLabel: 'wexlon',
  stagingLabel: 'wexlon-staging',
  requestersAppAndroidId: '',
  requestersAppIosId: '',
  mapClientId: '',
  mapSigningKey: '',
  bareAccountsUseOwnOrigin: false,
  errorTrackerAddress: '',
  hasComponentLibrary: false,
  productName: 'Wexlon',
};
