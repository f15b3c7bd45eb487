import { inject, Injectable } from '@angular/core';
import { SessionMap } from '@app/core/session/session-map';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { PreloadDirectoriesApiSource } from '@app/data/api-sources/preload-directories.api-source';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import type { Issue } from '@app/models/issue';
import { isExpired } from '../cache-lifetime';
import { PreloadCollection } from '../issue-cache-entry';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { DirectoryDownload } from './directory-download';
import type { PreloadRun } from './preload-run';

/** All entries of the directories from which the ticket's custom fields take their values. */
@Injectable({ providedIn: 'root' })
export class DirectoriesRunner extends BasePreloadRunner {
  private readonly preloadDirectoriesApiSource = inject(PreloadDirectoriesApiSource);
  private readonly directoriesDbSource = inject(DirectoriesDbSource);
  private readonly issuesDbSource = inject(IssuesDbSource);

  /** Thousands of entries take minutes: what a lost network cuts off goes on at the page that is missing. */
  private readonly begun = new SessionMap<string, DirectoryDownload>();
  private readonly storedAt = new SessionMap<string, number>();

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-directories';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const issue = await run.step(() => this.issuesDbSource.getIssue(run.issueSequentialId));
    if (!issue) return { code: PreloadResultCode.ERROR };

    for (const [code, name] of directoriesOf(issue)) {
      if (await this.isFresh(run, code)) continue;
      const download = this.takeUp(code);
      const failure = await this.loadRest(run, code, download);
      if (failure) return failure;
      await run.step(() => this.directoriesDbSource.replace(code, download.items, name));
      this.begun.delete(code);
      this.storedAt.set(code, download.startedAt);
    }
    return this.success();
  }

  /** One copy serves all tickets, unless it was cleared meanwhile. */
  private async isFresh(run: PreloadRun, code: string): Promise<boolean> {
    return isRecent(this.storedAt.get(code)) && run.step(() => this.directoriesDbSource.has(code));
  }

  private takeUp(code: string): DirectoryDownload {
    const begun = this.begun.get(code);
    if (begun && isRecent(begun.startedAt)) return begun;
    const download = new DirectoryDownload();
    this.begun.set(code, download);
    return download;
  }

  private async loadRest(
    run: PreloadRun,
    code: string,
    download: DirectoryDownload,
  ): Promise<PreloadResult | undefined> {
    let hasProgressed = false;
    while (download.next) {
      const query = download.next;
      if (hasProgressed && query.page > 1) await run.pause(this.DELAY_BETWEEN_PAGE_MS);
      const answer = await run.step(() => this.preloadDirectoriesApiSource.getDirectoryPage(code, query));
      if (!answer.success) return { ...this.failure(answer), ...(hasProgressed && { hasProgressed }) };
      download.take(answer.data);
      hasProgressed = true;
    }
    return undefined;
  }
}

const isRecent = (lastDownloaded = 0): boolean =>
  !isExpired(PreloadCollection.DIRECTORIES, { lastDownloaded });

/** Names by code. Where two fields share a directory, the later one names it. */
function directoriesOf({ parameters }: Issue): Map<string, string | undefined> {
  return new Map(
    parameters
      .filter(({ field_type, directory_code }) => isDirectoryFieldType(field_type) && directory_code)
      .map(({ directory_code, directory_name }) => [directory_code!, directory_name]),
  );
}
