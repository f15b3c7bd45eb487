/** The device has no app for this type of file. */
export class NoAppForFileError extends Error {
  constructor(mimeType: string, options?: ErrorOptions) {
    super(`No app opens ${mimeType || 'a file without a type'}`, options);
    this.name = 'NoAppForFileError';
  }
}
