import { CacheLevel } from '../issue-cache-entry';
import type { PreloadRequest } from '../preload-request';

/**
 * One run of a request. It may wait for long between two pages or files, and the agent may sign out meanwhile:
 * whatever it asks, stores or downloads is a step, and there is no step after the agent's session has ended.
 * Otherwise the next agent's token and stores would serve it.
 */
export class PreloadRun {
  readonly issueSequentialId: number;
  readonly isFull: boolean;
  readonly requestedAt: number;
  readonly startedAt = Date.now();
  /** Something is missing because no server was reached, so that the run has to be repeated. */
  isIncomplete = false;

  constructor(
    { issueSequentialId, cacheLevel, requestedAt }: PreloadRequest,
    /** Fires with the end of the session. */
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

  /** Keeps the load on server and network low, and leaves the device to the agent. */
  pause(milliseconds: number): Promise<void> {
    return this.step(() => new Promise((resolve) => setTimeout(resolve, milliseconds)));
  }
}
