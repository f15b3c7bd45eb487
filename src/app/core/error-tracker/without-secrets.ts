const SECRET_KEY = /token|password|authorization|cookie|secret|headers|otp|^(config|request)$/i;
const SECRET_IN_TEXT =
  /(Bearer\s+|(?:token|password|otp)[^=:&%\s"]*"?\s*(?:[=:]|%(?:25)*3[DA])\s*"?)[^&\s",}]+/gi;
/** Records pass from page to page in the address, with all that clients wrote in them. */
const DATA_IN_ADDRESS = /([?#;])[^\s"=]*=[^\s"]*/g;
const MAX_TEXT_LENGTH = 2000;
const MAX_DEPTH = 6;

/**
 * A plain copy that may leave the phone: without tokens, passwords and headers, whichever object carried them.
 */
export function withoutSecrets(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return textWithoutSecrets(value);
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

/**
 * Cut before the search: in a long text, such as a page that a gateway sends, the search can stop the app for seconds.
 */
function textWithoutSecrets(text: string): string {
  return text.slice(0, MAX_TEXT_LENGTH).replace(DATA_IN_ADDRESS, '$1…').replace(SECRET_IN_TEXT, '$1…');
}

/** The address without parameters, in which records travel. */
export function bareAddress(address: string): string {
  return address.split(/[?#;]/)[0];
}
