import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { EventsFilters } from '@app/models/issue-with-events';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { NotificationOutline28IconComponent } from '@kit/icons/notification-outline-28-icon.component';
import { Search24IconComponent } from '@kit/icons/search-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EventsFeedViewModel } from './events-feed.view-model';
import { EventsFiltersWidgetComponent } from './events-filters-widget.component';
import { EventsViewModel } from './events.view-model';
import { IssueWithEventsComponent } from './issue-with-events.component';

/** The notifications, grouped by ticket. */
@Component({
  selector: 'page-events-redesign',
  imports: [
    EventsFiltersWidgetComponent,
    IssueWithEventsComponent,
    LibHeaderButtonComponent,
    ListFrameComponent,
    ListRowDirective,
    TranslatePipe,
  ],
  providers: [EventsViewModel, { provide: EventsFeedViewModel, useExisting: EventsViewModel }],
  template: `
    <app-list-frame
      title="pages.events.title"
      rowTestId="issue-with-events"
      [rowsOpen]="false"
      [list]="vm.list"
      [emptyText]="empty().text"
      [emptyIcon]="empty().icon"
    >
      <ng-template #buttons>
        <lib-header-button class="words" data-testid="read-all" (click)="readAllEvents()">{{
          'pages.events.read-all' | translate
        }}</lib-header-button>
      </ng-template>
      <ng-template #above>
        <app-events-filters-widget [selectedFilters]="vm.filters()" (filtersChange)="applyFilters($event)" />
      </ng-template>
      <ng-template let-issue [listRow]="vm.list"><app-issue-with-events [issue]="issue" /></ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageEventsRedesign {
  protected readonly vm = inject(EventsViewModel);
  private readonly loaderProvider = inject(LoaderProvider);

  protected readonly empty = computed(() =>
    this.vm.isAnyFilterSelected()
      ? { text: 'pages.events.events-not-found', icon: Search24IconComponent }
      : { text: 'pages.events.events-list-empty', icon: NotificationOutline28IconComponent },
  );

  constructor() {
    void this.vm.loadEvents();
  }

  protected applyFilters(filters: EventsFilters): void {
    this.vm.filtersChange(filters);
    void this.loaderProvider.during(() => this.vm.loadEvents());
  }

  protected readAllEvents(): void {
    void this.loaderProvider.during(() => this.vm.readAllEvents());
  }
}
