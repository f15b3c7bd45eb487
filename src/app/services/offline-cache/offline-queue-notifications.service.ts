import { inject, Injectable, Injector } from '@angular/core';
import { ToastsService } from '@app/core/ui/toasts.service';
import { TranslateService } from '@ngx-translate/core';
import { distinctUntilChanged, map, skip, Subscription } from 'rxjs';
import { CacheState, entriesOf } from './issue-cache-entry';
import { IssuesCacheService } from './issues-cache.service';
import { OfflineCacheSheets } from './offline-cache-sheets';

/** Tells the agent when all tickets are saved or some have failed. */
@Injectable({ providedIn: 'root' })
export class OfflineQueueNotificationsService {
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly injector = inject(Injector);

  isRequestsModalOpen = false;
  isDetailsModalOpen = false;
  private subscription = new Subscription();

  init(): void {
    this.logout();
    this.subscription = this.issuesCacheService.fullCache$
      .pipe(
        map((cache) =>
          entriesOf(cache).some(([, { state }]) => [CacheState.LOADING, CacheState.QUEUED].includes(state)),
        ),
        distinctUntilChanged(),
        // Failures of an earlier session are not told again.
        skip(1),
      )
      .subscribe((isLoading) => {
        if (!isLoading) void this.showErrors();
      });
  }

  logout(): void {
    this.subscription.unsubscribe();
  }

  setRequestsModalState(isOpen: boolean): void {
    this.isRequestsModalOpen = isOpen;
  }

  setDetailsModalState(isOpen: boolean): void {
    this.isDetailsModalOpen = isOpen;
  }

  /** Tells nothing while a sheet is open that shows the failures. */
  private async showErrors(): Promise<void> {
    if (this.isRequestsModalOpen || this.isDetailsModalOpen) return;
    const { cache } = this.issuesCacheService;
    const failed = entriesOf(cache).filter(([, { state }]) => state === CacheState.ERROR);
    if (!failed.length) return;

    const [[issueSequentialId]] = failed;
    if (failed.length === 1) {
      const key = 'providers.offline-issues.errors.issue-has-error';
      const message = this.translate.instant(key, { issueSequentialId }) as string;
      await this.showError(message, (sheets) => sheets.openDetails(issueSequentialId));
    } else {
      const message = this.translate.instant('providers.offline-issues.errors.multiple-errors') as string;
      await this.showError(message, (sheets) => sheets.openRequestsList());
    }
  }

  private async showError(
    message: string,
    openSheet: (sheets: OfflineCacheSheets) => Promise<unknown>,
  ): Promise<void> {
    // Looked up late, since the sheets use this service.
    const handler = () => void openSheet(this.injector.get(OfflineCacheSheets));
    await this.toastsService.showErrorToast({
      message,
      icon: undefined,
      layout: 'stacked',
      buttons: [{ text: this.translate.instant('button.more') as string, handler }],
    });
  }
}
