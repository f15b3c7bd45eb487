import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { ListSortComponent } from '@app/components/list-sort/list-sort.component';
import { SortValues } from '@app/components/list-sort/sort-values';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { Agreement } from '@app/models/agreement';
import { AgreementsIconComponent } from '@kit/icons/agreements-icon.component';
import { AgreementsListItemCardComponent } from './agreements-list-item-card.component';
import { AgreementsSortValues } from './agreements-sort-values';
import { AgreementsViewModel } from './agreements.view-model';

/** The contracts of the account. */
@Component({
  selector: 'app-agreements-page',
  imports: [AgreementsListItemCardComponent, ListFrameComponent, ListRowDirective, ListSortComponent],
  providers: [AgreementsViewModel, { provide: SortValues, useExisting: AgreementsSortValues }],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      isPlainWhenEmpty
      title="pages.agreements.title"
      rowTestId="agreement"
      emptyText="pages.agreements.no-items-in-account"
      notFoundText="pages.agreements.no-items-found"
      [emptyIcon]="EmptyIcon"
      [list]="vm.list"
      [rowsOpen]="false"
      [search]="vm.search"
      [searchText]="vm.searchString()"
    >
      <ng-template #buttons>
        @if (vm.searchString() || vm.list.items().length) {
          <app-list-sort [selectedSortByValue]="vm.sortBy()" (changeSort)="changeSort($event)" />
        }
      </ng-template>
      <ng-template let-agreement [listRow]="vm.list">
        <app-agreements-list-item-card [agreement]="agreement" />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementsPage {
  private readonly loaderProvider = inject(LoaderProvider);
  protected readonly vm = inject(AgreementsViewModel);

  protected readonly EmptyIcon = AgreementsIconComponent;
  private readonly frame = viewChild.required<ListFrameComponent<Agreement>>(ListFrameComponent);

  constructor() {
    void this.vm.list.reload();
  }

  protected async changeSort(value: string): Promise<void> {
    await this.loaderProvider.during(() => this.vm.changeSort(value));
    await this.frame().scrollToTop();
  }
}
