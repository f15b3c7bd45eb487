import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { EquipmentIssuesViewModel } from './equipment-issues.view-model';

@Component({
  selector: 'app-equipment-issues-page',
  imports: [IssuesListFrameComponent],
  providers: [EquipmentIssuesViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-issues-list-frame
      title="pages.equipment-card.issues.title"
      emptyText="pages.equipment-card.issues.no-issues"
      [list]="vm.list"
      [origin]="vm.origin"
      [sort]="vm.issuesSort()"
      [reload]="vm.getIssues"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentIssuesPage {
  protected readonly vm = inject(EquipmentIssuesViewModel);

  constructor() {
    void this.vm.getIssues();
  }
}
