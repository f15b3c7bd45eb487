import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { FastFiltersWidget } from '@app/components/filters/fast-filters-widget.component';
import { IssuesListItemComponent } from '@app/components/issue-row/issues-list-item.component';
import { ListFooterComponent } from '@app/components/list-footer/list-footer.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { StatusBarInitializer } from '@app/core/device/status-bar-initializer';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { afterPaint } from '@app/core/ui/after-paint';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { VisibleIssueAttributesRepository } from '@app/data/repositories/visible-issue-attributes.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { CreateIssueUseCase } from '@app/modals/issues/create-form/create-issue.use-case';
import type { Issue } from '@app/models/issue';
import { EventsStateService } from '@app/services/notifications/events-state.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import { NavController } from '@ionic/angular/nav-controller';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { distinctUntilChanged, map, skip } from 'rxjs';
import { IssuesHeaderComponent } from './header/issues-header.component';
import { IssuesListViewModel } from './issues-list.view-model';

@Component({
  selector: 'app-page-issues',
  imports: [
    FastFiltersWidget,
    IssuesHeaderComponent,
    IssuesListItemComponent,
    ListFooterComponent,
    ListFrameComponent,
    ListRowDirective,
    LongPressDirective,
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
  private readonly createIssueUseCase = inject(CreateIssueUseCase);
  private readonly eventsStateService = inject(EventsStateService);
  private readonly filtersRepository = inject(FiltersRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly EMPTY_ICON = IssuesIconComponent;
  protected readonly user = toSignal(inject(CurrentUserProvider).user$);
  protected readonly visibleIssueAttributes = toSignal(this.vm.visibleIssueAttributes$);
  protected readonly reload = async () => {
    await this.vm.reloadIssues();
    void this.eventsStateService.reloadEventsCounts();
  };
  private readonly frame = viewChild(ListFrameComponent);

  /** Opened from the menu above another page with the same list, whose rows may be old. */
  private readonly isFromMenu = inject(ActivatedRoute).snapshot.paramMap.has('fromMenu');
  private wasShown = false;

  constructor() {
    const splashScreenService = inject(SplashScreenService);
    const statusBarInitializer = inject(StatusBarInitializer);
    this.filtersRepository.restoreUserFilters();
    void this.vm.reloadIssues();
    this.followFilters();
    this.vm.openPages.add(this);
    // Runs after the page has stopped following the filters. The stored filters stay for their agent.
    inject(DestroyRef).onDestroy(() => {
      this.vm.openPages.delete(this);
      if (!this.vm.openPages.size) this.filtersRepository.clearFiltersValues();
    });
    this.followAccountParameters();
    void splashScreenService.hide().then(async () => {
      await statusBarInitializer.initialize();
      // Loads the code of a ticket's card, which the agent opens next. Earlier it would delay the first rows.
      await import('@app/pages/issue-card/issue-card.page');
    });
  }

  ionViewWillEnter(): void {
    afterPaint(() => void this.eventsStateService.reloadEventsCounts());
  }

  ionViewDidEnter(): void {
    if (this.isFromMenu && this.wasShown) void this.vm.refreshIssues();
    this.wasShown = true;
  }

  protected searchAgain(): Promise<void> {
    return this.loadFromTop(() => this.vm.reloadIssues());
  }

  protected changeSort(value: string): Promise<void> {
    return this.loadFromTop(() => this.vm.changeSortBy(value));
  }

  protected async createIssue(): Promise<void> {
    const issue = await this.createIssueUseCase.execute();
    if (issue) await this.navController.navigateForward(['/issues', issue.sequential_id]);
  }

  protected canOpen(issue: Issue): boolean {
    return this.permissionsService.maySee(issue);
  }

  protected openIssue(issue: Issue): void {
    if (this.canOpen(issue)) void this.navController.navigateForward(['/issues', issue.sequential_id]);
  }

  protected offerOfflineWork(event: Event, issue: Issue): void {
    if (this.canOpen(issue)) void this.vm.showOfflineActionsPopup(event, issue);
  }

  private followFilters(): void {
    this.filtersRepository.filters$
      .pipe(
        map(() => JSON.stringify(this.filtersRepository.presentedForRequestValue())),
        distinctUntilChanged(),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.loadFromTop(() => this.vm.applyFilters()));
  }

  private followAccountParameters(): void {
    const visibleAttributes = inject(VisibleIssueAttributesRepository);
    inject(SettingsModel)
      .accountSettings$.pipe(
        map((settings) => settings?.issue_parameters),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe(() => visibleAttributes.restoreUserVisibleAttributes());
  }

  private async loadFromTop(load: () => Promise<unknown>): Promise<void> {
    await this.loaderProvider.during(load);
    await this.frame()?.scrollToTop();
  }
}
