import { safeJsonParse } from '@app/core/shared/safe-json-parse';

/** Reads a record from the web view's local storage; anything else that lies there counts as nothing. */
export function readStoredRecord<T extends object>(key: string): T | undefined {
  const stored = safeJsonParse<T | null>(localStorage.getItem(key));
  return typeof stored === 'object' && stored !== null ? stored : undefined;
}
