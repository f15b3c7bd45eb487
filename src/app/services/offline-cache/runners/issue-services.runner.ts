import { inject, Injectable } from '@angular/core';
import { RecordChanges } from '@app/core/records/record-changes';
import { PreloadIssueServicesApiSource } from '@app/data/api-sources/preload-issue-services.api-source';
import { ServicesDbSource } from '@app/data/db-sources/services.db-source';
import { ImagePreviewLoader } from '../loaders/image-preview.loader';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedList } from './expected-answer';
import type { PreloadRun } from './preload-run';

@Injectable({ providedIn: 'root' })
export class IssueServicesRunner extends BasePreloadRunner {
  private readonly preloadIssueServicesApiSource = inject(PreloadIssueServicesApiSource);
  private readonly servicesDbSource = inject(ServicesDbSource);
  private readonly changes = inject(RecordChanges);
  private readonly imagePreviewLoader = inject(ImagePreviewLoader);

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-services';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const { issueSequentialId } = run;
    const { moment } = this.changes;
    const answer = await run.step(() =>
      this.preloadIssueServicesApiSource.getIssueServices(issueSequentialId),
    );
    if (!answer.success) return this.failure(answer);

    const services = expectedList(answer.data);
    if (this.changes.changedSince('servicesOfIssue', issueSequentialId, moment))
      return { code: PreloadResultCode.REPEAT };
    await run.step(() => this.servicesDbSource.saveIssueServices(issueSequentialId, services));
    const avatars = services.map(({ performer }) => performer?.['avatar_url']);
    await this.imagePreviewLoader.downloadPreviewsSequentially(avatars, run);
    return this.success();
  }
}
