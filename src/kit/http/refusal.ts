import type { ServerAnswer } from './http-client-result';

interface Refusal {
  errors?: unknown;
  error?: unknown;
  success?: boolean;
  /** Somebody else has changed the record meanwhile. */
  state_mismatch_error?: unknown;
}

/** Whether the body only says why nothing was changed. Such an answer can have a good status. */
export function isRefusal(body: unknown): body is Refusal {
  if (typeof body !== 'object' || !body) return false;
  const { errors, error, success, state_mismatch_error: mismatch } = body as Refusal;
  return !wasDoneBefore(body) && (success === false || [errors, error, mismatch].some(saysSomething));
}

/** Whether the server had received the same request before. */
export const wasDoneBefore = (body: unknown): boolean =>
  !!(body as { alreadyExecuted?: boolean } | null)?.alreadyExecuted;

const REASON_KEYS = ['errors', 'error', 'success', 'message'];

/**
 * Whether a read was refused. A record may have errors among its fields, so a refusal is only an answer that has
 * nothing else.
 */
export function isReadRefused({ status, data, errorResponse }: ServerAnswer): boolean {
  if (status === 422) return isRefusal(errorResponse);
  return isRefusal(data) && Object.keys(data).every((key) => REASON_KEYS.includes(key));
}

/** Some answers always have an empty list of errors. */
const saysSomething = (reasons: unknown): boolean =>
  typeof reasons === 'object' && reasons ? Object.keys(reasons).length > 0 : Boolean(reasons);

/** The server's reasons, which stand in one of several fields or are the whole body. */
export function reasonsIn(body: unknown): unknown {
  // A web page is not a reason.
  if (typeof body === 'string') return body.trimStart().startsWith('<') ? undefined : body;
  if (typeof body !== 'object' || !body || Array.isArray(body)) return body;
  const { errors, error, success: _, ...fields } = body as Refusal & Record<string, unknown>;
  return errors ?? error ?? fields;
}
