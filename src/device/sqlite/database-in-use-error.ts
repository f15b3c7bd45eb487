/** In a browser only one page at a time can use the databases. */
export class DatabaseInUseError extends Error {
  override readonly name = 'DatabaseInUseError';

  constructor() {
    super('Another page of this app keeps the databases open.');
  }
}
