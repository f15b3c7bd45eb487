/** The agent has not allowed the camera, and the phone asks no more. */
export class NoCameraAccessError extends Error {
  constructor(options?: ErrorOptions) {
    super('The camera may not be used', options);
    this.name = 'NoCameraAccessError';
  }
}
