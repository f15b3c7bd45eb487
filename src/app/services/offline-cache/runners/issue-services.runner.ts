import { inject, Injectable } from '@angular/core';
import { PreloadIssueServicesApiSource } from '@app/data/api-sources/preload-issue-services.api-source';
import { ServicesDbSource } from '@app/data/db-sources/services.db-source';
import { ServicesRepository } from '@app/data/repositories/services.repository';
import { ImagePreviewLoader } from '../loaders/image-preview.loader';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedList } from './expected-answer';
import type { PreloadRun } from './preload-run';

@Injectable({ providedIn: 'root' })
export class IssueServicesRunner extends BasePreloadRunner {
  private readonly preloadIssueServicesApiSource = inject(PreloadIssueServicesApiSource);
  private readonly servicesDbSource = inject(ServicesDbSource);
  private readonly servicesRepository = inject(ServicesRepository);
  private readonly imagePreviewLoader = inject(ImagePreviewLoader);

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-services';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const { issueSequentialId } = run;
    const isOutdated = this.servicesRepository.changesFromNow();
    const answer = await run.step(() =>
      this.preloadIssueServicesApiSource.getIssueServices(issueSequentialId),
    );
    if (!answer.success) return this.failure(answer);

    const services = expectedList(answer.data);
    if (isOutdated()) return { code: PreloadResultCode.REPEAT };
    await run.step(() => this.servicesDbSource.saveIssueServices(issueSequentialId, services));
    const avatars = services.map(({ performer }) => performer?.['avatar_url']);
    await this.imagePreviewLoader.downloadPreviewsSequentially(avatars, run);
    return this.success();
  }
}
