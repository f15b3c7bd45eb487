/** The databases of a browser serve one page at a time. */
export class DatabaseInUseError extends Error {
  override readonly name = 'DatabaseInUseError';

  constructor() {
    super('Another page of this app keeps the databases open.');
  }
}
