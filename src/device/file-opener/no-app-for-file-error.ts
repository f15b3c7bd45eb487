/** No app on the device takes a file of this type. */
export class NoAppForFileError extends Error {
  constructor(mimeType: string, options?: ErrorOptions) {
    super(`No app opens ${mimeType || 'a file without a type'}`, options);
    this.name = 'NoAppForFileError';
  }
}
