/** Returns nothing when the text is missing or no JSON. */
export function safeJsonParse<T>(text: string | null | undefined): T | undefined {
  try {
    return JSON.parse(text ?? '') as T;
  } catch {
    return undefined;
  }
}
