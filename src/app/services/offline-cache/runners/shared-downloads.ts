import type { PreloadRun } from './preload-run';

/**
 * Shares a download between tickets that need the same thing. It serves all requests made before it began; later ones
 * start a new download.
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
