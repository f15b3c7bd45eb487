import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { SortValues } from '@app/components/list-sort/sort-values';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { CompanyIssuesSortValues } from './company-issues-sort-values';
import { CompanyIssuesViewModel } from './company-issues.view-model';

@Component({
  selector: 'app-company-issues-page',
  imports: [IssuesListFrameComponent],
  providers: [CompanyIssuesViewModel, { provide: SortValues, useClass: CompanyIssuesSortValues }],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-issues-list-frame
      title="pages.clients.company-card.issues.title"
      emptyText="pages.clients.company-card.issues.no-issues"
      [list]="vm.list"
      [sort]="vm.issuesSort()"
      [reload]="vm.getIssues"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompanyIssuesPage {
  protected readonly vm = inject(CompanyIssuesViewModel);

  constructor() {
    void this.vm.getIssues();
  }
}
