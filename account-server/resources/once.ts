import type { Call } from '../http/routes';
import { fields, text } from '../http/values';

/**
 * Carries out a queued action, unless that has happened before. A refused action can come again with the same uuid.
 *
 * @param parameters the action's parameters as they were sent.
 * @param repeated added to the answer to a repeated request.
 */
export function once(
  { account, user, method, path, body }: Call,
  parameters: unknown,
  work: () => object,
  repeated: () => object = () => ({}),
): object {
  const uuid = text(fields(parameters)['uuid']);
  if (uuid && account.ledger.has(user.id, uuid)) return { ...repeated(), alreadyExecuted: true };

  const answer = work();
  const isRefused = 'errors' in answer || 'state_mismatch_error' in answer;
  if (uuid && !isRefused) account.ledger.add({ uuid, userId: user.id, method, path, body });
  return answer;
}
