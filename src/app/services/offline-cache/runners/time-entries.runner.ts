import { inject, Injectable } from '@angular/core';
import { RecordChanges } from '@app/core/records/record-changes';
import { PreloadTimeEntriesApiSource } from '@app/data/api-sources/preload-time-entries.api-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { TimeEntriesDbSource } from '@app/data/db-sources/time-entries.db-source';
import { ImagePreviewLoader } from '../loaders/image-preview.loader';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedList } from './expected-answer';
import type { PreloadRun } from './preload-run';

@Injectable({ providedIn: 'root' })
export class TimeEntriesRunner extends BasePreloadRunner {
  private readonly changes = inject(RecordChanges);
  private readonly preloadTimeEntriesApiSource = inject(PreloadTimeEntriesApiSource);
  private readonly timeEntriesDbSource = inject(TimeEntriesDbSource);
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly imagePreviewLoader = inject(ImagePreviewLoader);

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-time-entries';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const { issueSequentialId } = run;
    const { moment } = this.changes;
    const issue = await run.step(() => this.issuesDbSource.getIssue(issueSequentialId));
    const answer = await run.step(() =>
      this.preloadTimeEntriesApiSource.getIssueTimeEntries(issueSequentialId),
    );
    if (!answer.success) return this.failure(answer);

    const entries = expectedList(answer.data);
    // The answer may lack a change that was sent meanwhile.
    if (issue && this.changes.changedSince('issue', issue.id, moment))
      return { code: PreloadResultCode.REPEAT };
    await run.step(() => this.timeEntriesDbSource.saveIssueTimeEntries(issueSequentialId, entries));
    const avatars = entries.map(({ employee }) => employee?.avatar_url);
    await this.imagePreviewLoader.downloadPreviewsSequentially(avatars, run);
    return this.success({ actualSpentTimeTotal: issue?.spent_time_total });
  }
}
