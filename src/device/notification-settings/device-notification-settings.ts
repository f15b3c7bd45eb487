export abstract class DeviceNotificationSettings {
  /** Opens the system's page with this app's notification settings; false where there is none. */
  abstract open(): Promise<boolean>;
}
