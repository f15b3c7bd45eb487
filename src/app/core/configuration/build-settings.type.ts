export interface BuildSettings {
  /** Second-level label of the service domain, which exists under "ru" and "com". */
  serviceLabel: string;
  stagingLabel: string;
  /** What the stores know this app by. */
  androidAppId: string;
  iosAppId: string;
  /** Store ids of the separate app for requesters. */
  requestersAppAndroidId: string;
  requestersAppIosId: string;
  /** Map links are signed only when both are set; the key never belongs into the repository. */
  mapClientId: string;
  mapSigningKey: string;
  /** A bare account name, and links over plain http, lead to the server that served the page. */
  bareAccountsUseOwnOrigin: boolean;
  /** Where reports of errors are posted to; they stay on the phone without it. */
  errorTrackerAddress: string;
  hasComponentLibrary: boolean;
  /** Stands below the sign-in form. */
  productName: string;
}
