import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { SortValues } from '@app/components/list-sort/sort-values';
import { NetworkService } from '@app/core/network/network.service';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { FiltersController } from '@app/modals/filters/filters.controller';
import { FiltersResetToast } from '@app/modals/filters/filters-reset-toast.service';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { Filter24IconComponent } from '@kit/icons/filter-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { skip } from 'rxjs';
import { IssuesSearchListViewModel } from './issues-search-list.view-model';
import { SearchFiltersRepository } from './search-filters.repository';
import { SearchIssuesSortValues } from './search-issues-sort-values';

/** The results of a search in all tickets. */
@Component({
  selector: 'app-issues-search-list',
  imports: [
    DotIndicatorIconComponent,
    Filter24IconComponent,
    IssuesListFrameComponent,
    LibHeaderButtonComponent,
    TranslatePipe,
  ],
  providers: [
    IssuesSearchListViewModel,
    SearchFiltersRepository,
    { provide: SortValues, useExisting: SearchIssuesSortValues },
  ],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-issues-list-frame
      title="pages.search-issues-list.title"
      emptyText="pages.search-issues-list.no-issues-found"
      [list]="vm.list"
      [sort]="vm.sortBy()"
      [reload]="vm.getIssues"
    >
      <ng-template #buttons>
        <lib-header-button
          data-testid="filters"
          [attr.aria-label]="'pages.issues.header.filters' | translate"
          (click)="openFilters()"
        >
          <filter-24-icon width="24" height="24" />
          @if (selectedFiltersCount()) {
            <dot-indicator-icon width="8" height="8" data-testid="filters-set" />
          }
        </lib-header-button>
      </ng-template>
    </app-issues-list-frame>
  `,
  styleUrl: '../../header/issues-header.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesSearchListPage {
  protected readonly vm = inject(IssuesSearchListViewModel);
  private readonly filtersController = inject(FiltersController);
  private readonly filtersRepository = inject(SearchFiltersRepository);
  private readonly filtersResetToast = inject(FiltersResetToast);
  private readonly networkService = inject(NetworkService);

  protected readonly selectedFiltersCount = toSignal(this.vm.selectedFiltersCount$);
  private readonly frame = viewChild.required(IssuesListFrameComponent);

  constructor() {
    this.vm.searchString = inject(ActivatedRoute).snapshot.paramMap.get('searchString') ?? '';
    void this.vm.getIssues();
    this.filtersRepository.filters$
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => void this.frame().loadFromTop(() => this.vm.getIssues()));
  }

  protected async openFilters(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const edited = await this.filtersController.editTicketFilters(this.filtersRepository.filters());
    if (edited?.role === 'apply') this.filtersRepository.setFilters(edited.filters);
    if (edited?.role === 'clear') this.clearAllFilters();
  }

  private clearAllFilters(): void {
    const former = this.filtersRepository.filters();
    this.filtersRepository.clearAllFilters();
    this.filtersResetToast.show(() => this.filtersRepository.setFilters(former));
  }
}
