import { inject, Injectable } from '@angular/core';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { PreloadDirectoriesApiSource } from '@app/data/api-sources/preload-directories.api-source';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import type { DirectoryDownload } from '@app/models/directory';
import type { Issue } from '@app/models/issue';
import { isExpired } from '../cache-lifetime';
import { PreloadCollection } from '../issue-cache-entry';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { newDownload, withPage } from './directory-download';
import type { PreloadRun } from './preload-run';

const PAGES_BETWEEN_SAVES = 20;

/** Downloads the directories from which the ticket's custom fields take their values. */
@Injectable({ providedIn: 'root' })
export class DirectoriesRunner extends BasePreloadRunner {
  private readonly preloadDirectoriesApiSource = inject(PreloadDirectoriesApiSource);
  private readonly directoriesDbSource = inject(DirectoriesDbSource);
  private readonly issuesDbSource = inject(IssuesDbSource);

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-directories';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const issue = await run.step(() => this.issuesDbSource.getIssue(run.issueSequentialId));
    if (!issue) return { code: PreloadResultCode.ERROR };

    for (const [code, name] of directoriesOf(issue)) {
      const download = await this.takeUp(run, code);
      const failure = download.missing.length ? await this.loadRest(run, download, name) : undefined;
      if (failure) return failure;
    }
    return this.success();
  }

  /** A recent copy is not downloaded again. An interrupted download goes on at the page where it stopped. */
  private async takeUp(run: PreloadRun, code: string): Promise<DirectoryDownload> {
    const known = await run.step(() => this.directoriesDbSource.findDownload(code));
    const isRecent = known && !isExpired(PreloadCollection.DIRECTORIES, { lastDownloaded: known.startedAt });
    return isRecent ? known : newDownload(code);
  }

  /** Returns the failed answer when a page can't be loaded. */
  private async loadRest(
    run: PreloadRun,
    begun: DirectoryDownload,
    name?: string,
  ): Promise<PreloadResult | undefined> {
    let download = begun;
    for (let pages = 1; download.missing.length; pages++) {
      const [query] = download.missing;
      if (pages > 1 && query.page > 1) await run.pause(this.DELAY_BETWEEN_PAGE_MS);
      const answer = await run.step(() =>
        this.preloadDirectoriesApiSource.getDirectoryPage(download.code, query),
      );
      if (answer.success) download = withPage(download, answer.data);
      // Saved now and then, since the phone may end the app at any time.
      if (!answer.success || pages % PAGES_BETWEEN_SAVES === 0) {
        await run.step(() => this.directoriesDbSource.saveDownload(download));
      }
      if (!answer.success) return { ...this.failure(answer), ...(pages > 1 && { hasProgressed: true }) };
    }
    await run.step(() => this.directoriesDbSource.replace(download, name));
    return undefined;
  }
}

/** The names of the directories by their codes. If two fields use a directory, it has the name of the later one. */
function directoriesOf({ parameters }: Issue): Map<string, string | undefined> {
  return new Map(
    parameters
      .filter(({ field_type, directory_code }) => isDirectoryFieldType(field_type) && directory_code)
      .map(({ directory_code, directory_name }) => [directory_code!, directory_name]),
  );
}
