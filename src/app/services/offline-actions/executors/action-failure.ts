/** Ends an attempt with an error that the agent is told. */
export class ActionFailure extends Error {
  constructor(
    readonly code: string,
    /** The server's reasons. */
    readonly errors?: unknown,
  ) {
    super(code);
    this.name = 'ActionFailure';
  }
}
