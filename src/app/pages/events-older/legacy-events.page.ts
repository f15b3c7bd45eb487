import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import { EventsRepository } from '@app/data/repositories/events.repository';
import { ClosesWithPageDirective } from '@app/directives/closes-with-page.directive';
import { EventModel } from '@app/services/notifications/event.model';
import { EventsFiltersModel } from '@app/services/notifications/events-filters.model';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonPopover } from '@ionic/angular/ion-popover';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { MailOpen24IconComponent } from '@kit/icons/mail-open-24-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EventsFeedViewModel } from '../events/events-feed.view-model';
import { EventsFiltersPopoverComponent } from './events-filters-popover.component';
import { LegacyIssueItemComponent } from './legacy-issue-item.component';

/** The older notifications page, kept for comparison. */
@Component({
  selector: 'page-events',
  imports: [
    ClosesWithPageDirective,
    Dropdown16IconComponent,
    EventsFiltersPopoverComponent,
    IonButtons,
    IonPopover,
    LegacyIssueItemComponent,
    LibBackButtonComponent,
    LibHeaderButtonComponent,
    LibHeaderWrapperComponent,
    ListFrameComponent,
    ListRowDirective,
    MailOpen24IconComponent,
    TranslatePipe,
  ],
  providers: [EventsFeedViewModel, { provide: EventsRepository, useExisting: EventModel }],
  templateUrl: './legacy-events.page.html',
  styleUrl: './legacy-events.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LegacyEventsPage {
  private readonly filtersModel = inject(EventsFiltersModel);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navService = inject(NavService);
  private readonly translate = inject(TranslateService);
  protected readonly vm = inject(EventsFeedViewModel);

  protected readonly EMPTY_ICON = MailOpen24IconComponent;
  protected readonly selectedFilters = signal(this.filtersModel.getSelectedFilters());
  protected readonly headerText = computed(
    () =>
      this.selectedFilters()
        .map(({ name }) => name)
        .join(', ') || (this.translate.instant('pages.events.filters.all') as string),
  );

  constructor() {
    void this.vm.loadEvents();
  }

  protected goBack(): void {
    this.navService.back();
  }

  protected applyFilters(ids: readonly number[]): void {
    this.filtersModel.saveSelectedFilters(ids);
    this.selectedFilters.set(this.filtersModel.getSelectedFilters());
    void this.loaderProvider.during(() => this.vm.loadEvents());
  }

  protected readAllEvents(): void {
    void this.loaderProvider.during(() => this.vm.readAllEvents());
  }
}
