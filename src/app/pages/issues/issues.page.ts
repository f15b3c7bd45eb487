import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IssuesListItemComponent } from '@app/components/issue-item/issues-list-item.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { StatusBarInitializer } from '@app/core/device/status-bar-initializer';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import { NavController } from '@ionic/angular/nav-controller';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { PlaceOutline24IconComponent } from '@kit/icons/place-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssuesListViewModel } from './issues-list.view-model';

@Component({
  selector: 'app-page-issues',
  imports: [
    IssuesListItemComponent,
    LibHeaderButtonComponent,
    ListFrameComponent,
    ListRowDirective,
    LongPressDirective,
    PlaceOutline24IconComponent,
    TranslatePipe,
  ],
  hostDirectives: [SideMenuDirective],
  templateUrl: './issues.page.html',
  styles: `
    .overdue {
      --card-background: var(--surface-critical);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesPage {
  protected readonly vm = inject(IssuesListViewModel);
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly EMPTY_ICON = IssuesIconComponent;
  protected readonly user = toSignal(inject(CurrentUserProvider).user$);
  protected readonly visibleIssueAttributes = toSignal(this.vm.visibleIssueAttributes$);
  protected readonly refresh = () => this.vm.reloadIssues();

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
}
