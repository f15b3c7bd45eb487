import { inject, Injectable } from '@angular/core';
import { PreloadIssuesApiSource } from '@app/data/api-sources/preload-issues.api-source';
import { IssuesDbSource, nestedIn } from '@app/data/db-sources/issues.db-source';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedList } from './expected-answer';
import type { PreloadRun } from './preload-run';

/**
 * Downloads the list of the tickets below a ticket. Tickets that the phone has already stay as they are, since a list
 * tells less.
 */
@Injectable({ providedIn: 'root' })
export class NestedIssuesRunner extends BasePreloadRunner {
  private readonly preloadIssuesApiSource = inject(PreloadIssuesApiSource);
  private readonly issuesDbSource = inject(IssuesDbSource);

  protected readonly errorText = undefined;

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    for (let page = 1; ; page++) {
      const totalPages = await this.loadPage(run, page);
      if (!run.isFull) return this.success();
      if (totalPages === undefined) return { code: PreloadResultCode.ERROR };
      if (totalPages <= page) return this.success();
      await run.pause(this.DELAY_BETWEEN_PAGE_MS);
    }
  }

  /** Returns the number of pages, or nothing when the page could not be loaded. */
  private async loadPage(run: PreloadRun, page: number): Promise<number | undefined> {
    const params = { page, sort_by: 'created_at desc' };
    const { data } = await run.step(() =>
      this.preloadIssuesApiSource.getNestedIssues(run.issueSequentialId, params),
    );
    if (!data) return undefined;
    const list = nestedIn(run.issueSequentialId);
    await run.step(() => this.issuesDbSource.saveIssues(expectedList(data.collection), false, list));
    return data.totalPages || page;
  }
}
