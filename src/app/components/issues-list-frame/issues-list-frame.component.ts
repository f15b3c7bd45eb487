import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
  type Type,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IssuesListItemComponent } from '@app/components/issue-item/issues-list-item.component';
import { ListEndComponent } from '@app/components/list-end/list-end.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { ListSortComponent } from '@app/components/list-sort/list-sort.component';
import type { PagedList } from '@app/core/lists/paged-list';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import { VisibleIssueAttributesRepository } from '@app/data/repositories/visible-issue-attributes.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { NavController } from '@ionic/angular/nav-controller';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { NoIssuesComponent } from './no-issues.component';

/** What the lists of tickets that belong together share: header, sorting, rows and the way to their cards. */
@Component({
  selector: 'app-issues-list-frame',
  imports: [
    IonButtons,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    IssuesListItemComponent,
    LibBackButtonComponent,
    LibBadgeComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    ListEndComponent,
    ListSortComponent,
    LoadFailedComponent,
    NoIssuesComponent,
    TranslatePipe,
  ],
  templateUrl: './issues-list-frame.component.html',
  styleUrl: './issues-list-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesListFrameComponent {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navController = inject(NavController);
  private readonly navService = inject(NavService);
  private readonly permissionsService = inject(PermissionsService);

  /** Keys of the texts. */
  readonly title = input.required<string>();
  readonly emptyText = input.required<string>();
  readonly emptyIcon = input<Type<BaseIconComponent>>(IssuesIconComponent);
  readonly list = input.required<PagedList<Issue>>();
  readonly sort = input.required<string>();
  /** Loads the first page, in the given order or in the one that the list has. */
  readonly reload = input.required<(sort?: string) => Promise<void>>();
  readonly issueUpdated = output<Issue>();

  protected readonly activitySource: ActivitySource = 'mobile_table';
  protected readonly visibleIssueAttributes = toSignal(
    inject(VisibleIssueAttributesRepository).visibleIssueAttributes$,
  );
  private readonly content = viewChild.required(IonContent);

  protected goBack(): void {
    this.navService.back();
  }

  protected async changeSorting(value: string): Promise<void> {
    await this.loaderProvider.during(() => this.reload()(value));
    await this.content().scrollToTop();
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.reload()();
    await target.complete();
  }

  protected handleIssueClick(issue: Issue): void {
    if (!this.permissionsService.hasPermission('show', issue)) return;
    void this.navController.navigateForward(['/issues', issue.sequential_id]);
  }
}
