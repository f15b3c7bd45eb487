import type { CoexecutorsAnswer } from '@app/models/issue';

type Coexecutors = NonNullable<CoexecutorsAnswer['coexecutors']>;

/** A refusal may name its reasons only, and then the list stays as it was. */
export function answeredCoexecutors(
  { coexecutors, errors }: Partial<CoexecutorsAnswer>,
  current: Coexecutors,
): Coexecutors {
  return coexecutors ?? (errors ? current : []);
}
