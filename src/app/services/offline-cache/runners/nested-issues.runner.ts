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
    const { issueSequentialId } = run;
    const list = nestedIn(issueSequentialId);
    for (let page = 1; ; page++) {
      const params = { page, sort_by: 'created_at desc' };
      const { data, status } = await run.step(() =>
        this.preloadIssuesApiSource.getNestedIssues(issueSequentialId, params),
      );
      if (data) {
        await run.step(() => this.issuesDbSource.saveIssues(expectedList(data.collection), false, list));
      }
      if (!run.isFull) return this.success();
      if (!data) return { code: status === 0 ? PreloadResultCode.REPEAT : PreloadResultCode.ERROR };
      if (!(data.totalPages > page)) return this.success();
      await run.pause(this.DELAY_BETWEEN_PAGE_MS);
    }
  }
}
