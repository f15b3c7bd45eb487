import type { AxiosRequestConfig } from 'axios';

/** After this silence the server counts as unreachable, in milliseconds. A change may take it longer than a read. */
export const LONGEST_SILENCE_MS = { read: 20_000, change: 40_000 };

/** Looks like the HTTP library's error for an unreachable server. */
export class UnansweredError extends Error {
  readonly isAxiosError = true;
  readonly code = 'ETIMEDOUT';
}

export type Transfer = Pick<AxiosRequestConfig, 'signal' | 'onUploadProgress' | 'onDownloadProgress'>;

/** Sends a request and gives up when no data has moved for the given time. */
export async function untilIdle<T>(
  send: (transfer: Transfer) => Promise<T>,
  { signal, onUploadProgress, onDownloadProgress }: Transfer,
  longestSilence: number,
): Promise<T> {
  const controller = new AbortController();
  const giveUp = () => controller.abort();
  let isIdle = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const noteMove = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      isIdle = true;
      giveUp();
    }, longestSilence);
  };

  if (signal?.aborted) giveUp();
  signal?.addEventListener?.('abort', giveUp);
  noteMove();
  try {
    return await send({
      signal: controller.signal,
      onUploadProgress: (event) => {
        noteMove();
        onUploadProgress?.(event);
      },
      onDownloadProgress: (event) => {
        noteMove();
        onDownloadProgress?.(event);
      },
    });
  } catch (error) {
    throw isIdle ? new UnansweredError() : error;
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener?.('abort', giveUp);
  }
}
