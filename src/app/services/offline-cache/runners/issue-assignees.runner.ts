import { inject, Injectable } from '@angular/core';
import { PreloadIssueAssigneesApiSource } from '@app/data/api-sources/preload-issue-assignees.api-source';
import { IssueAssigneesDbSource } from '@app/data/db-sources/issue-assignees.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import type { Issue } from '@app/models/issue';
import type { IssueAssignee } from '@app/models/issue-assignee';
import { ImagePreviewLoader } from '../loaders/image-preview.loader';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedList } from './expected-answer';
import type { PreloadRun } from './preload-run';
import { SharedDownloads } from './shared-downloads';

@Injectable({ providedIn: 'root' })
export class IssueAssigneesRunner extends BasePreloadRunner {
  private readonly preloadIssueAssigneesApiSource = inject(PreloadIssueAssigneesApiSource);
  private readonly issueAssigneesDbSource = inject(IssueAssigneesDbSource);
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly imagePreviewLoader = inject(ImagePreviewLoader);

  /**
   * Tickets without co-executors have the same list, so it is downloaded once. Other tickets lack their own people in
   * it.
   */
  private readonly shared = new SharedDownloads<IssueAssignee[]>();

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-assignees';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const { issueSequentialId } = run;
    const issue = await run.step(() => this.issuesDbSource.getIssue(issueSequentialId));
    if (!issue) return { code: PreloadResultCode.ERROR };

    const isCommon = !issue.coexecutors?.length;
    const known = isCommon && this.shared.find('', run);
    const assignees = known || (await this.loadPages(run, issue));
    if (!Array.isArray(assignees)) return assignees;

    await run.step(() => this.issueAssigneesDbSource.replaceIssueAssignees(issueSequentialId, assignees));
    if (!known) {
      if (isCommon) this.shared.keep('', run, assignees);
      await this.loadAvatars(run, assignees);
    }
    return this.success({ actualStatusCode: issue.status.code });
  }

  private loadAvatars(run: PreloadRun, assignees: readonly IssueAssignee[]): Promise<void> {
    const avatars = assignees.flatMap(({ items }) => items ?? []).map(({ avatar_url }) => avatar_url);
    return this.imagePreviewLoader.downloadPreviewsSequentially(avatars, run);
  }

  /** Stored only when complete, since nobody else can be chosen offline. */
  private async loadPages(run: PreloadRun, issue: Issue): Promise<IssueAssignee[] | PreloadResult> {
    const assignees: IssueAssignee[] = [];
    for (let page = 1; ; page++) {
      const answer = await run.step(() => this.preloadIssueAssigneesApiSource.getIssueAssignees(issue, page));
      if (!answer.success) return this.failure(answer);

      const [list, isLastPage] = answer.data;
      assignees.push(...expectedList(list));
      if (isLastPage || !list.length) return assignees;
      await run.pause(this.DELAY_BETWEEN_PAGE_MS);
    }
  }
}
