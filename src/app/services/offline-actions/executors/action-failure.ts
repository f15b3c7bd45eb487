/** A run's end that the agent has to know of. */
export class ActionFailure extends Error {
  constructor(
    readonly code: string,
    /** What the server found wrong. */
    readonly errors?: unknown,
  ) {
    super(code);
    this.name = 'ActionFailure';
  }
}
