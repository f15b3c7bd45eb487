const SECRET_KEY = /token|password|authorization|cookie|secret|headers|otp|^(config|request)$/i;
const SECRET_IN_TEXT = /(Bearer\s+|(?:token|password|otp)[^=:&\s"]*"?\s*[=:]\s*"?)[^&\s",}]+/gi;
const MAX_TEXT_LENGTH = 2000;
const MAX_DEPTH = 6;

/**
 * A plain copy that may leave the phone: without tokens, passwords and headers, whichever object carried them.
 */
export function withoutSecrets(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return value.replace(SECRET_IN_TEXT, '$1…').slice(0, MAX_TEXT_LENGTH);
  if (typeof value !== 'object' || value === null) return typeof value === 'function' ? undefined : value;
  if (depth > MAX_DEPTH) return '…';
  if (value instanceof Error) return withoutSecrets(`${value.name}: ${value.message}`);
  if (value instanceof Blob) return { name: (value as File).name, size: value.size, type: value.type };
  if (value instanceof Event) return { event: value.type };
  if (Array.isArray(value)) return value.map((item) => withoutSecrets(item, depth + 1));
  return Object.fromEntries(
    Object.entries(value)
      .filter(([key]) => !SECRET_KEY.test(key))
      .map(([key, item]) => [key, withoutSecrets(item, depth + 1)]),
  );
}
