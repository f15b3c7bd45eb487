import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IssuesListItemComponent } from '@app/components/issue-item/issues-list-item.component';
import type { Issue } from '@app/data/models/issue';
import { type PagedCollection, UNANSWERED_LIST } from '@app/data/models/paged';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { VisibleIssueAttributesRepository } from '@app/data/repositories/visible-issue-attributes.repository';
import { StatusBarInitializer } from '@app/services/device/status-bar-initializer';
import { CollectionsHelpers } from '@app/services/issues/use-cases/collections-helpers';
import { PagedList } from '@app/services/lists/paged-list';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { MenuController } from '@ionic/angular/menu-controller';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { MenuOutline28IconComponent } from '@kit/icons/menu-outline-28-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-page-issues',
  imports: [
    IonButtons,
    IonContent,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonRefresher,
    IonRefresherContent,
    IssuesListItemComponent,
    LibBadgeComponent,
    LibHeaderButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    MenuOutline28IconComponent,
    TranslatePipe,
  ],
  templateUrl: './issues.page.html',
  styleUrl: './issues.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesPage {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly collectionsHelpers = inject(CollectionsHelpers);
  protected readonly menuController = inject(MenuController);
  protected readonly visibleIssueAttributes = toSignal(
    inject(VisibleIssueAttributesRepository).visibleIssueAttributes$,
  );

  protected readonly list = new PagedList<Issue>((page) => this.load(page));
  /** The server could not answer, so the agent works with what the device has. */
  protected readonly showsStoredCopy = signal(false);

  constructor() {
    const splashScreenService = inject(SplashScreenService);
    const statusBarInitializer = inject(StatusBarInitializer);
    void this.list.reload();
    void splashScreenService.hide().then(() => statusBarInitializer.initialize());
  }

  private async load(page: number): Promise<PagedCollection<Issue>> {
    const answer = await this.issuesRepository.getIssues({ page });
    const hasServerRows = this.list.items().length > 0 && !this.showsStoredCopy();
    if (answer !== UNANSWERED_LIST || hasServerRows) {
      this.showsStoredCopy.set(false);
      return answer;
    }
    const copy = await this.issuesRepository.getStoredIssues(page);
    this.showsStoredCopy.set(copy.totalCount > 0);
    return copy.totalCount > 0 ? copy : answer;
  }

  protected updateIssue(changed: Issue): void {
    const collection = this.collectionsHelpers.updateCollectionIssue(this.list.items(), changed);
    if (collection) this.list.state.update((state) => ({ ...state, collection }));
    else void this.list.reload();
  }

  protected async refresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.list.reload();
    await target.complete();
  }

  protected async loadMore({ target }: { target: { complete: () => Promise<void> } }): Promise<void> {
    await this.list.loadMore();
    await target.complete();
  }
}
