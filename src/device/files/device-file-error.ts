export type DeviceFileErrorReason = 'not-found' | 'no-space' | 'download-failed' | 'other';

export class DeviceFileError extends Error {
  constructor(
    readonly reason: DeviceFileErrorReason,
    message: string,
    override readonly cause?: unknown,
    /** Of the server that refused a download. */
    readonly httpStatus?: number,
  ) {
    super(message);
    this.name = 'DeviceFileError';
  }
}
