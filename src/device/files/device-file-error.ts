export type DeviceFileFailure = 'not-found' | 'no-space' | 'download-failed' | 'other';

export class DeviceFileError extends Error {
  constructor(
    readonly reason: DeviceFileFailure,
    message: string,
    override readonly cause?: unknown,
    /** What the platform reports of a failed download. */
    readonly data: { exception?: string; httpStatus?: number } = {},
  ) {
    super(message);
    this.name = 'DeviceFileError';
  }

  /** The platform's own code, if it has one. */
  get code(): string | undefined {
    return (this.cause as { code?: string } | undefined)?.code;
  }
}
