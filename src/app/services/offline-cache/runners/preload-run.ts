import { CacheLevel } from '../issue-cache-entry';
import type { PreloadRequest } from '../preload-request';

/**
 * One try of a download. Everything that it requests or stores goes through `step`, which does nothing after the
 * agent's session has ended: otherwise the next agent's token and stores would be used.
 */
export class PreloadRun {
  readonly issueSequentialId: number;
  readonly isFull: boolean;
  readonly requestedAt: number;
  readonly startedAt = Date.now();
  /** Something is missing since no server was reached, so the download must be repeated. */
  isIncomplete = false;

  constructor(
    { issueSequentialId, cacheLevel, requestedAt }: PreloadRequest,
    /** Aborts when the session ends. */
    readonly ended: AbortSignal,
  ) {
    this.issueSequentialId = issueSequentialId;
    this.requestedAt = requestedAt;
    this.isFull = cacheLevel === CacheLevel.FULL;
  }

  async step<T>(work: () => T | Promise<T>): Promise<T> {
    this.ended.throwIfAborted();
    const outcome = await work();
    this.ended.throwIfAborted();
    return outcome;
  }

  /** Leaves time for the agent's own requests. */
  pause(milliseconds: number): Promise<void> {
    return this.step(() => new Promise((resolve) => setTimeout(resolve, milliseconds)));
  }
}
