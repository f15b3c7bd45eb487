interface Refusal {
  errors?: unknown;
  error?: unknown;
  success?: boolean;
}

/** The answer to a change may have a good status and yet say only why nothing was changed. */
export function isRefusal(body: unknown): body is Refusal {
  if (typeof body !== 'object' || !body) return false;
  const { errors, error, success } = body as Refusal;
  return success === false || [errors, error].some(saysSomething);
}

const REASON_KEYS = ['errors', 'error', 'success', 'message'];

/** In place of what was asked for. A record that is read may have errors of its own. */
export const isBareRefusal = (body: unknown): boolean =>
  isRefusal(body) && Object.keys(body).every((key) => REASON_KEYS.includes(key));

/** What is read may hold errors of its own, and a page that stays empty says enough when the server gives no reason. */
export const isReadRefused = (status: number, body: unknown): boolean => status === 422 && isRefusal(body);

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
