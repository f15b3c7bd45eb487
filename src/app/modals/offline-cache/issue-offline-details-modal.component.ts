import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { StatesListRowComponent } from '@app/components/offline-cache/states-list-row.component';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import { CollectionsVisibilityService } from '@app/services/offline-cache/collections-visibility.service';
import { isCachedCollectionOutdated } from '@app/services/offline-cache/is-cached-collection-outdated';
import {
  CacheState,
  type IssueCacheEntry,
  PRELOAD_COLLECTIONS,
  type PreloadCollection,
} from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { IonContent } from '@ionic/angular/ion-content';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { ArrowLeftIconComponent } from '@kit/icons/arrow-left-icon.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';

interface Saved {
  entry?: IssueCacheEntry;
  issue?: Issue;
}

/** The saved parts of one ticket, each with a button to download it again. */
@Component({
  selector: 'app-issue-offline-details-modal',
  imports: [
    ArrowLeftIconComponent,
    HumanDatetimePipe,
    IonContent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    StatesListRowComponent,
    TranslatePipe,
  ],
  templateUrl: './issue-offline-details-modal.component.html',
  styleUrl: './offline-cache-sheet.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueOfflineDetailsModalComponent {
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly collectionsVisibilityService = inject(CollectionsVisibilityService);
  private readonly preloadsQueueService = inject(PreloadsQueueService);
  private readonly ownModal = injectOwnModal();

  readonly issueSequentialId = input.required<number>();
  readonly canGoBack = input(false);

  protected readonly COLLECTION_NAMES = 'providers.offline-issues.collections.';

  private readonly saved = toSignal(
    toObservable(this.issueSequentialId).pipe(
      switchMap((number) => this.issuesCacheService.entry$(number)),
      switchMap(async (entry): Promise<Saved> => ({ entry, issue: await this.storedIssue() })),
    ),
  );

  /** Kept while the sheet is open, so that no row disappears under the agent's finger. */
  private readonly collections = linkedSignal<Saved | undefined, PreloadCollection[] | undefined>({
    source: this.saved,
    computation: (saved, previous) =>
      previous?.source?.issue ? previous.value : saved && this.collectionsOf(saved.issue),
  });

  protected readonly rows = computed(() => {
    const { entry, issue } = this.saved() ?? {};
    if (!entry) return [];
    return (this.collections() ?? []).map((name) => {
      const collection = entry.collections[name];
      const isOutdated = !!issue && isCachedCollectionOutdated(name, collection, issue);
      const message = collection.state === CacheState.ERROR ? collection.result?.message : undefined;
      return { name, state: collection.state, isOutdated, message };
    });
  });

  protected readonly outdated = computed(() =>
    this.rows()
      .filter(({ state, isOutdated }) => state === CacheState.CACHED && isOutdated)
      .map(({ name }) => name),
  );

  protected readonly lastDownloaded = computed(() => {
    const entry = this.saved()?.entry;
    const times = entry && Object.values(entry.collections).map(({ lastDownloaded }) => lastDownloaded);
    const latest = Math.max(0, ...(times ?? []));
    return latest ? new Date(latest) : undefined;
  });

  constructor() {
    // Closes when the ticket is no longer saved.
    effect(() => {
      const saved = this.saved();
      if (saved && !saved.entry) this.close(false);
    });
  }

  protected close(isBack: boolean): void {
    this.ownModal.dismiss(isBack);
  }

  /** Without the ticket nothing else could be loaded, so all of it is loaded again. */
  protected reload(collections: PreloadCollection[]): void {
    const wanted = this.saved()?.issue ? collections : PRELOAD_COLLECTIONS;
    this.preloadsQueueService.reloadCollections(this.issueSequentialId(), wanted);
  }

  private storedIssue(): Promise<Issue | undefined> {
    return this.issuesRepository.getStoredIssue(this.issueSequentialId());
  }

  private collectionsOf(issue: Issue | undefined): PreloadCollection[] {
    return PRELOAD_COLLECTIONS.filter((name) =>
      this.collectionsVisibilityService.isNeedToPreload(issue, name),
    );
  }
}
