import { inject, Injectable } from '@angular/core';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { PreloadDirectoriesApiSource } from '@app/data/api-sources/preload-directories.api-source';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import type { Issue } from '@app/models/issue';
import type { TreeCollectionItem } from '@app/models/tree-page';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import type { PreloadRun } from './preload-run';
import { SharedDownloads } from './shared-downloads';

/** The query parameters that lead to it; none for the top one. */
interface Level {
  parent_id?: string;
  parent_type?: string;
}

/** All entries of the directories from which the ticket's custom fields take their values. */
@Injectable({ providedIn: 'root' })
export class DirectoriesRunner extends BasePreloadRunner {
  private readonly preloadDirectoriesApiSource = inject(PreloadDirectoriesApiSource);
  private readonly directoriesDbSource = inject(DirectoriesDbSource);
  private readonly issuesDbSource = inject(IssuesDbSource);

  private readonly stored = new SharedDownloads<true>();

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-directories';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const issue = await run.step(() => this.issuesDbSource.getIssue(run.issueSequentialId));
    if (!issue) return { code: PreloadResultCode.ERROR };

    for (const [code, name] of directoriesOf(issue)) {
      if (this.stored.find(code, run)) continue;
      const items = await this.loadDirectory(run, code);
      if (!Array.isArray(items)) return items;
      await run.step(() => this.directoriesDbSource.replace(code, items, name));
      this.stored.keep(code, run, true);
    }
    return this.success();
  }

  /** Answers the failure in place of the entries when a page of them can't be had. */
  private async loadDirectory(run: PreloadRun, code: string): Promise<TreeCollectionItem[] | PreloadResult> {
    const items: TreeCollectionItem[] = [];
    const levels = new Map<string, Level>([['', {}]]);
    // The map grows while it is walked, and takes each level once.
    for (const level of levels.values()) {
      const entries = await this.loadLevel(run, code, level);
      if (!Array.isArray(entries)) return entries;
      items.push(...entries);
      for (const { value, type } of entries.filter(({ is_parent }) => is_parent === 't')) {
        const key = JSON.stringify([value, type]);
        if (!levels.has(key)) levels.set(key, { parent_id: value, parent_type: type });
      }
    }
    return items;
  }

  private async loadLevel(
    run: PreloadRun,
    code: string,
    level: Level,
  ): Promise<TreeCollectionItem[] | PreloadResult> {
    const entries: TreeCollectionItem[] = [];
    for (let page = 1; ; page++) {
      const answer = await run.step(() =>
        this.preloadDirectoriesApiSource.getDirectoryPage(code, { page, ...level }),
      );
      if (!answer.success) return this.failure(answer);

      const { collection, is_last_page } = answer.data;
      entries.push(...collection);
      if (is_last_page || !collection.length) return entries;
      await run.pause(this.DELAY_BETWEEN_PAGE_MS);
    }
  }
}

/** Names by code. Where two fields share a directory, the later one names it. */
function directoriesOf({ parameters }: Issue): Map<string, string | undefined> {
  return new Map(
    parameters
      .filter(({ field_type, directory_code }) => isDirectoryFieldType(field_type) && directory_code)
      .map(({ directory_code, directory_name }) => [directory_code!, directory_name]),
  );
}
