import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { SortValues } from '@app/components/list-sort/sort-values';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { MaintenanceEntityIssuesSortValues } from './maintenance-entity-issues-sort-values';
import { MaintenanceEntityIssuesViewModel } from './maintenance-entity-issues.view-model';

@Component({
  selector: 'app-maintenance-entity-issues-page',
  imports: [IssuesListFrameComponent],
  providers: [
    MaintenanceEntityIssuesViewModel,
    { provide: SortValues, useClass: MaintenanceEntityIssuesSortValues },
  ],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-issues-list-frame
      title="pages.maintenance-entity-card.issues.title"
      emptyText="pages.maintenance-entity-card.issues.no-issues"
      [list]="vm.list"
      [origin]="vm.origin"
      [sort]="vm.issuesSort()"
      [reload]="vm.getIssues"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaintenanceEntityIssuesPage {
  protected readonly vm = inject(MaintenanceEntityIssuesViewModel);

  constructor() {
    void this.vm.getIssues();
  }
}
