/** Reads a record from the web view's local storage; anything else that lies there counts as nothing. */
export function readStoredRecord<T extends object>(key: string): T | undefined {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(key) ?? 'null');
    return typeof stored === 'object' && stored !== null ? (stored as T) : undefined;
  } catch {
    return undefined;
  }
}
