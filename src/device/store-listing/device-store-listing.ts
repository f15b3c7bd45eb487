export abstract class DeviceStoreListing {
  abstract open(appId: string): Promise<void>;
  /** This app's own listing. */
  abstract openOwn(): Promise<void>;
}
