/** The agent has refused the camera, and the phone doesn't ask again. */
export class NoCameraAccessError extends Error {
  constructor(options?: ErrorOptions) {
    super('The camera may not be used', options);
    this.name = 'NoCameraAccessError';
  }
}
