import { ChangeDetectionStrategy, Component, inject, Injector, signal } from '@angular/core';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { SortValues } from '@app/components/list-sort/sort-values';
import { injectQueryId, injectRouteNumber } from '@app/core/ui/route-number';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { NewIssueOrigin } from '@app/models/new-issue';
import { issueList } from '@app/services/issues/issue-list';
import { injectIssuesOwner, OwnerIssuesSortValues } from './issues-owner';

/** The tickets of a company, contact, equipment item or service aim. */
@Component({
  selector: 'app-owner-issues-page',
  imports: [IssuesListFrameComponent],
  providers: [{ provide: SortValues, useClass: OwnerIssuesSortValues }],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-issues-list-frame
      [title]="owner.texts + '.title'"
      [emptyText]="owner.texts + '.no-issues'"
      [list]="list"
      [origin]="origin"
      [sort]="sort()"
      [reload]="reload"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OwnerIssuesPage {
  private readonly injector = inject(Injector);
  private readonly ownerNumber = injectRouteNumber();

  protected readonly owner = injectIssuesOwner();
  protected readonly origin: NewIssueOrigin = {
    equipmentId: injectQueryId('equipmentId'),
    maintenanceEntityId: injectQueryId('maintenanceEntityId'),
  };
  protected readonly sort = signal('created_at desc');
  protected readonly list = issueList(
    (page) => this.owner.load(this.injector, this.ownerNumber, page, this.sort()),
    this.sort,
  );

  protected readonly reload = async (sort = this.sort()): Promise<void> => {
    this.sort.set(sort);
    await this.list.reload();
  };

  constructor() {
    void this.reload();
  }
}
