import { inject, Injectable } from '@angular/core';
import type { HistoryEventsPage } from '@app/data/api-sources/history-events.api-source';
import { PreloadHistoryEventsApiSource } from '@app/data/api-sources/preload-history-events.api-source';
import { HistoryEventsDbSource } from '@app/data/db-sources/history-events.db-source';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { AttachmentsLoader } from '../loaders/attachments.loader';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedList } from './expected-answer';
import type { PreloadRun } from './preload-run';

/** Downloads the comments from the newest on. Each page's pictures and files come before the next page. */
@Injectable({ providedIn: 'root' })
export class HistoryEventsRunner extends BasePreloadRunner {
  private readonly preloadHistoryEventsApiSource = inject(PreloadHistoryEventsApiSource);
  private readonly historyEventsDbSource = inject(HistoryEventsDbSource);
  private readonly historyEventsRepository = inject(HistoryEventsRepository);
  private readonly attachmentsLoader = inject(AttachmentsLoader);

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-comments';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    let fromDate: string | undefined;
    for (;;) {
      const page = await this.loadPage(run, fromDate);
      if (!page.success || !run.isFull) return this.handleResponse(page);

      for (const event of page.data.historyEvents) {
        await this.attachmentsLoader.loadHistoryEventAttachments(run.issueSequentialId, event, run);
      }
      // If the next page were the same one again, this would never end.
      const { isLastPage, fromDate: next } = page.data;
      if (isLastPage || !next || next === fromDate) {
        return run.isIncomplete ? { code: PreloadResultCode.REPEAT } : this.success();
      }
      fromDate = next;
      await run.pause(this.DELAY_BETWEEN_PAGE_MS);
    }
  }

  private async loadPage(run: PreloadRun, fromDate?: string): Promise<HttpClientResult<HistoryEventsPage>> {
    const params = { filters: { contain_files: false }, ...(fromDate && { from_date: fromDate }) };
    const page = await run.step(() =>
      this.preloadHistoryEventsApiSource.getHistoryEvents(run.issueSequentialId, params),
    );
    if (page.success) {
      const { isLastPage } = page.data;
      const historyEvents = this.historyEventsRepository.withoutDeletedFiles(
        expectedList(page.data.historyEvents),
      );
      const stored = { historyEvents, isLastPage };
      await run.step(() =>
        this.historyEventsDbSource.addHistoryPage(run.issueSequentialId, stored, !!fromDate),
      );
    }
    return page;
  }
}
