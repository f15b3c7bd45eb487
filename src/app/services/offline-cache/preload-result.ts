import type { CollectionPayload } from './issue-cache-entry';

/** How the download of a collection ended. Stored. */
export enum PreloadResultCode {
  SUCCESS = 'cached',
  /** No server was reached. */
  REPEAT = 'repeat',
  /** The ticket has no such collection, or the agent may not see it. */
  SKIP = 'skip',
  ERROR = 'error',
}

export interface PreloadResult {
  readonly code: PreloadResultCode;
  /** For the agent, in the app's language. */
  readonly message?: string;
  /** Of a failed answer. */
  readonly meta?: { status: number; body: unknown };
  /** A part has come, and the next run goes on behind it. */
  readonly hasProgressed?: boolean;
  readonly collectionPayload?: CollectionPayload;
}
