import type { AxiosProgressEvent } from 'axios';
import { type Transfer, UnansweredError, untilIdle } from './until-idle';

describe('untilIdle', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  /** As the HTTP library does: the request goes on until it is given up. */
  const neverAnswered = ({ signal }: Transfer) =>
    new Promise<never>((_, reject) => {
      signal?.addEventListener?.('abort', () => reject(new Error('canceled')));
    });

  it('lets a transfer live as long as bytes move, and the caller end it', async () => {
    const moves: number[] = [];
    const progress = (loaded: number) => ({ loaded }) as AxiosProgressEvent;
    const upload = untilIdle(
      async (transfer) => {
        for (const loaded of [1, 2, 3]) {
          await new Promise((resolve) => setTimeout(resolve, 900));
          transfer.onUploadProgress?.(progress(loaded));
        }
        return neverAnswered(transfer);
      },
      { onUploadProgress: ({ loaded }) => moves.push(loaded) },
      1000,
    );
    const ended = expect(upload).rejects.toThrow(UnansweredError);
    await vi.advanceTimersByTimeAsync(3600);
    expect(moves).toEqual([1, 2, 3]);
    await vi.advanceTimersByTimeAsync(100);
    await ended;

    const caller = new AbortController();
    const given = expect(untilIdle(neverAnswered, { signal: caller.signal }, 1000)).rejects.toThrow(
      'canceled',
    );
    caller.abort();
    await given;
  });
});
