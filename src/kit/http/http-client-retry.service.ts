import { Injectable } from '@angular/core';
import { delay } from '../services/delay';

const MAX_RETRY_ATTEMPTS = 3;
const SCALING_DURATION = 1000;

/** Repeats a request that has reached no server. Each pause is twice as long as the last. */
@Injectable({ providedIn: 'root' })
export class HttpClientRetryService {
  async withRetry<T>(request: () => Promise<T>, ended?: AbortSignal): Promise<T> {
    for (let attempt = 0; ; attempt++) {
      try {
        return await request();
      } catch (error) {
        if (attempt === MAX_RETRY_ATTEMPTS || !mayBeRetried(error)) throw error;
        await delay(2 ** attempt * SCALING_DURATION);
        if (ended?.aborted) throw error;
      }
    }
  }
}

/** Not for a request that was answered or cancelled, nor for one that has already waited long. */
function mayBeRetried(error: unknown): boolean {
  const { response, code } = error as { response?: { status: number }; code?: string };
  return !response?.status && code !== 'ERR_CANCELED' && code !== 'ETIMEDOUT';
}
