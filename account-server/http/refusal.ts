/** Thrown by a handler that answers with a failure status. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown = { status: 'refused' },
  ) {
    super(`Refused with ${status}`);
  }
}

export const notFound = (): Refusal => new Refusal(404);
