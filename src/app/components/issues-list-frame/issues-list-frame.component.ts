import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  inject,
  input,
  type TemplateRef,
  type Type,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IssuesListItemComponent } from '@app/components/issue-row/issues-list-item.component';
import { ListFooterComponent } from '@app/components/list-footer/list-footer.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { ListSortComponent } from '@app/components/list-sort/list-sort.component';
import type { PagedList } from '@app/core/lists/paged-list';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { whenCreated } from '@app/core/lists/when-created';
import { injectLater } from '@app/core/ui/inject-later';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { VisibleIssueAttributesRepository } from '@app/data/repositories/visible-issue-attributes.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { NewIssueOrigin } from '@app/models/new-issue';
import { EventsStateService } from '@app/services/notifications/events-state.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { NavController } from '@ionic/angular/nav-controller';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';

/**
 * The page of a list of tickets other than the main list. More buttons for the end of the header come as the template
 * `#buttons`.
 */
@Component({
  selector: 'app-issues-list-frame',
  imports: [
    IssuesListItemComponent,
    ListFooterComponent,
    ListFrameComponent,
    ListRowDirective,
    ListSortComponent,
    NgTemplateOutlet,
  ],
  // A title written as a plain attribute would also be the page's tooltip, and its name for screen readers.
  host: { class: 'ion-page', '[attr.title]': 'null' },
  template: `
    <app-list-frame
      rowTestId="issue"
      [list]="list()"
      [title]="title()"
      [emptyText]="emptyText()"
      [emptyIcon]="emptyIcon()"
      [reload]="reloadAll"
      (opened)="openIssue($event)"
    >
      <ng-template #buttons>
        <app-list-sort [selectedSortByValue]="sort()" (changeSort)="changeSorting($event)" />
        <ng-container [ngTemplateOutlet]="moreButtons() ?? null" />
      </ng-template>
      <ng-template let-issue [listRow]="list()">
        <app-issues-list-item
          [activitySource]="activitySource"
          [class.overdue]="issue.is_overdue"
          [issue]="issue"
          [visibleIssueAttributes]="visibleIssueAttributes()"
        />
      </ng-template>
      <ng-template #footer>
        <app-list-footer [canCreate]="canCreate" (createIssue)="createIssue()" />
      </ng-template>
    </app-list-frame>
  `,
  styles: `
    .overdue {
      --card-background: var(--surface-critical);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesListFrameComponent {
  private readonly createIssueUseCase = injectLater(() =>
    import('@app/modals/issues/create-form/create-issue.use-case').then((m) => m.CreateIssueUseCase),
  );
  private readonly eventsStateService = inject(EventsStateService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);

  /** Keys of the texts. */
  readonly title = input.required<string>();
  readonly emptyText = input.required<string>();
  readonly emptyIcon = input<Type<BaseIconComponent>>(IssuesIconComponent);
  readonly list = input.required<PagedList<Issue>>();
  readonly sort = input.required<string>();
  /** Loads the first page, in the given order or in the present one. */
  readonly reload = input.required<(sort?: string) => Promise<void>>();
  /** What a new ticket is made for. While it is undefined, no ticket can be created here. */
  readonly origin = input<NewIssueOrigin | undefined>({});
  /** Whether the card of a created ticket opens. */
  readonly opensCreated = input(true);

  protected readonly activitySource: ActivitySource = 'mobile_table';
  protected readonly visibleIssueAttributes = toSignal(
    inject(VisibleIssueAttributesRepository).visibleIssueAttributes$,
  );
  protected readonly moreButtons = contentChild<TemplateRef<void>>('buttons');
  private readonly frame = viewChild.required<ListFrameComponent<Issue>>(ListFrameComponent);

  protected get canCreate(): boolean {
    return !!this.origin() && this.permissionsService.hasPermission('create');
  }

  constructor() {
    // The agent comes back to their place.
    whenCreated('issue', () => this.list().refresh());
    reloadWhenUnanswered(() => this.list().refresh());
  }

  protected readonly reloadAll = async () => {
    await this.reload()();
    void this.eventsStateService.reloadEventsCounts();
  };

  /** Ignores taps while it loads. */
  async loadFromTop(load: () => Promise<void>): Promise<void> {
    await this.loaderProvider.during(load);
    await this.frame().scrollToTop();
  }

  protected changeSorting(value: string): Promise<void> {
    return this.loadFromTop(() => this.reload()(value));
  }

  protected async createIssue(): Promise<void> {
    const issue = await (await this.createIssueUseCase()).execute(this.origin());
    if (issue && this.opensCreated())
      await this.navController.navigateForward(['/issues', issue.sequential_id]);
  }

  protected openIssue(issue: Issue): void {
    if (!this.permissionsService.maySee(issue)) return;
    void this.navController.navigateForward(['/issues', issue.sequential_id]);
  }
}
