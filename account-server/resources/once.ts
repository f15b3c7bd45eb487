import type { Call } from '../http/routes';
import { fields, text } from '../http/values';

/**
 * Carries a queued action out, unless it was already. What was refused may come again with the same uuid after
 * the agent corrected it.
 *
 * @param parameters what identifies the action, as it was sent.
 * @param repeated what a repeat is answered beside the mark.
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
