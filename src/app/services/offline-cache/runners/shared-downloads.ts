import type { PreloadRun } from './preload-run';

/**
 * What tickets have in common is downloaded once for all that wait for it: a download serves every request that
 * was made before it began. Whoever asks later wants it anew.
 */
export class SharedDownloads<T> {
  private readonly downloads = new Map<string, { run: PreloadRun; outcome: T }>();

  find(key: string, { ended, requestedAt }: PreloadRun): T | undefined {
    const known = this.downloads.get(key);
    return known?.run.ended === ended && known.run.startedAt >= requestedAt ? known.outcome : undefined;
  }

  keep(key: string, run: PreloadRun, outcome: T): void {
    this.downloads.set(key, { run, outcome });
  }
}
