import type { ServerAnswer } from './http-client-result';

interface Refusal {
  errors?: unknown;
  error?: unknown;
  success?: boolean;
  /** Somebody else has made the change, or another one. */
  state_mismatch_error?: unknown;
}

/** An answer may have a good status and yet say only why nothing was changed. */
export function isRefusal(body: unknown): body is Refusal {
  if (typeof body !== 'object' || !body) return false;
  const { errors, error, success, state_mismatch_error: mismatch } = body as Refusal;
  return !wasDoneBefore(body) && (success === false || [errors, error, mismatch].some(saysSomething));
}

/** The server has had the same request already, whatever it says of the repeated one. */
export const wasDoneBefore = (body: unknown): boolean =>
  !!(body as { alreadyExecuted?: boolean } | null)?.alreadyExecuted;

const REASON_KEYS = ['errors', 'error', 'success', 'message'];

/**
 * What is read may hold errors of its own: a refusal holds nothing else. Where it names no reason, the page that stays
 * empty says enough.
 */
export function isReadRefused({ status, data, errorResponse }: ServerAnswer): boolean {
  if (status === 422) return isRefusal(errorResponse);
  return isRefusal(data) && Object.keys(data).every((key) => REASON_KEYS.includes(key));
}

/** Some answers always carry an empty list of errors. */
const saysSomething = (reasons: unknown): boolean =>
  typeof reasons === 'object' && reasons ? Object.keys(reasons).length > 0 : Boolean(reasons);

/** The server's reasons, which a refusal holds in one of several places or is. */
export function reasonsIn(body: unknown): unknown {
  // A page is none of the server's reasons.
  if (typeof body === 'string') return body.trimStart().startsWith('<') ? undefined : body;
  if (typeof body !== 'object' || !body || Array.isArray(body)) return body;
  const { errors, error, success: _, ...fields } = body as Refusal & Record<string, unknown>;
  return errors ?? error ?? fields;
}
