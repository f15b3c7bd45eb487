import { inject, Injectable } from '@angular/core';
import { RecordChanges } from '@app/core/records/record-changes';
import { PreloadIssuesApiSource } from '@app/data/api-sources/preload-issues.api-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import type { Issue } from '@app/models/issue';
import { ImagePreviewLoader } from '../loaders/image-preview.loader';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedIssue } from './expected-answer';
import type { PreloadRun } from './preload-run';

@Injectable({ providedIn: 'root' })
export class IssueCardRunner extends BasePreloadRunner {
  private readonly changes = inject(RecordChanges);
  private readonly preloadIssuesApiSource = inject(PreloadIssuesApiSource);
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly imagePreviewLoader = inject(ImagePreviewLoader);

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-issue';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    if (!run.isFull) return { code: PreloadResultCode.SKIP };
    const { moment } = this.changes;
    const answer = await run.step(() => this.preloadIssuesApiSource.getIssue(run.issueSequentialId));
    if (!answer.success) return this.failure(answer);

    const issue = expectedIssue(answer.data, run.issueSequentialId);
    // The answer may lack a change that was sent meanwhile, such as a comment.
    if (this.changes.changedSince('issue', issue.id, moment)) return { code: PreloadResultCode.REPEAT };
    await run.step(() => this.issuesDbSource.saveIssue(issue));
    await this.imagePreviewLoader.downloadPreviewsSequentially(avatarsOf(issue), run);
    return this.success();
  }
}

function avatarsOf({ assignee, coexecutors = [], observers }: Issue): (string | null | undefined)[] {
  return [
    assignee?.avatar_url,
    ...coexecutors.map(({ user }) => user.avatar_url),
    ...observers.map((observer) => observer['avatar_url'] as string | null | undefined),
  ];
}
