import type { DeviceDownloadOptions } from './device-files';
import { DeviceFileError } from './device-file-error';

/** As long as the plugin waits on a phone. */
const PATIENCE_MS = 60_000;

/** Deletes the file again if the download stops before its end. */
export async function fetchInto(
  file: WritableStream<Uint8Array>,
  address: string,
  options: DeviceDownloadOptions,
): Promise<void> {
  const { signal, connectTimeout = PATIENCE_MS, readTimeout = PATIENCE_MS, maxSize = Infinity } = options;
  const silence = new Silence();
  const abort = AbortSignal.any(signal ? [signal, silence.signal] : [silence.signal]);
  let httpStatus: number | undefined;
  try {
    silence.allow(connectTimeout);
    const response = await fetch(address, { credentials: 'omit', signal: abort });
    httpStatus = response.status;
    if (!response.ok || !response.body) throw new Error(`The server answered ${httpStatus}`);

    const total = Number(response.headers.get('content-length')) || undefined;
    let loaded = 0;
    const count = new TransformStream<Uint8Array, Uint8Array>({
      transform: (piece, next) => {
        silence.allow(readTimeout);
        loaded += piece.length;
        if (loaded > maxSize) throw new Error('The file is too long');
        options.onProgress?.({ loaded, total });
        next.enqueue(piece);
      },
    });
    silence.allow(readTimeout);
    await response.body.pipeThrough(count).pipeTo(file, { signal: abort });
  } catch (error) {
    await file.abort().catch(() => undefined);
    throw failure(error, httpStatus);
  } finally {
    silence.allow(undefined);
  }
}

/** Aborts when nothing has come for longer than allowed. */
class Silence {
  private readonly controller = new AbortController();
  private timer?: ReturnType<typeof setTimeout>;

  readonly signal = this.controller.signal;

  allow(milliseconds: number | undefined): void {
    clearTimeout(this.timer);
    if (!milliseconds) return;
    const error = new Error(`The server was silent for ${milliseconds} ms`);
    this.timer = setTimeout(() => this.controller.abort(error), milliseconds);
  }
}

function failure(error: unknown, httpStatus?: number): DeviceFileError {
  const { name = '', message = '' } = error as Partial<Error>;
  const reason = name === 'QuotaExceededError' ? 'no-space' : 'download-failed';
  return new DeviceFileError(reason, message, error, { exception: message, httpStatus });
}
