import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IssuesListItemComponent } from '@app/components/issue-item/issues-list-item.component';
import { NoIssuesComponent } from '@app/components/issues-list-frame/no-issues.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { StatusBarInitializer } from '@app/core/device/status-bar-initializer';
import { screenfulFirst } from '@app/core/lists/screenful-first';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { MenuOutline28IconComponent } from '@kit/icons/menu-outline-28-icon.component';
import { PlaceOutline24IconComponent } from '@kit/icons/place-outline-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssuesListViewModel } from './issues-list.view-model';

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
    LoadFailedComponent,
    LongPressDirective,
    MenuOutline28IconComponent,
    NoIssuesComponent,
    PlaceOutline24IconComponent,
    TranslatePipe,
  ],
  templateUrl: './issues.page.html',
  styleUrl: './issues.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesPage {
  protected readonly vm = inject(IssuesListViewModel);
  protected readonly menuController = inject(MenuController);
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly user = toSignal(inject(CurrentUserProvider).user$);
  protected readonly list = this.vm.list;
  protected readonly rows = screenfulFirst(this.list.items);
  protected readonly visibleIssueAttributes = toSignal(this.vm.visibleIssueAttributes$);

  constructor() {
    const splashScreenService = inject(SplashScreenService);
    const statusBarInitializer = inject(StatusBarInitializer);
    void this.vm.reloadIssues();
    void splashScreenService.hide().then(async () => {
      await statusBarInitializer.initialize();
      // The agent's next tap opens a card, which is then there already. Sooner it would hold up the first rows.
      await import('@app/pages/issue-card/issue-card.module');
    });
  }

  ionViewDidEnter(): void {
    void this.menuController.enable(true);
  }

  ionViewWillLeave(): void {
    void this.menuController.enable(false);
  }

  protected openMap(): void {
    void this.navController.navigateForward('/issues-map');
  }

  protected canOpen(issue: Issue): boolean {
    return this.permissionsService.hasPermission('show', issue);
  }

  protected openIssue(issue: Issue): void {
    if (this.canOpen(issue)) void this.navController.navigateForward(['/issues', issue.sequential_id]);
  }

  protected offerOfflineWork(event: Event, issue: Issue): void {
    if (this.canOpen(issue)) void this.vm.showOfflineActionsPopup(event, issue);
  }

  protected async refresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.vm.reloadIssues();
    await target.complete();
  }

  protected async loadMore({ target }: { target: { complete: () => Promise<void> } }): Promise<void> {
    await this.vm.doInfinite();
    await target.complete();
  }
}
