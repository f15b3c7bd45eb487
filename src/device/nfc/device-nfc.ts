export interface NdefRecord {
  /** Type name format of the record, 0 to 7. */
  tnf: number;
  type: number[];
  payload: number[];
}

export abstract class DeviceNfc {
  /** Whether the device has a reader, switched on or not. */
  abstract isSupported(): Promise<boolean>;
}
