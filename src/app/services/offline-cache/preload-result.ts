import type { CollectionPayload } from './issue-cache-entry';

/** How a download ended. The values are stored. */
export enum PreloadResultCode {
  SUCCESS = 'cached',
  /** No server was reached. */
  REPEAT = 'repeat',
  /** The ticket has no such part, or the agent may not see it. */
  SKIP = 'skip',
  ERROR = 'error',
}

export interface PreloadResult {
  readonly code: PreloadResultCode;
  /** A translated text for the agent. */
  readonly message?: string;
  /** The status and body of a failed answer. */
  readonly meta?: { status: number; body: unknown };
  /** Some pages have come, and the next try goes on after them. */
  readonly hasProgressed?: boolean;
  readonly collectionPayload?: CollectionPayload;
}
