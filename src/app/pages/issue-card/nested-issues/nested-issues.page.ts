import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { ImageFilterOutline24IconComponent } from '@kit/icons/image-filter-outline-24-icon.component';
import { NestedIssuesViewModel } from './nested-issues.view-model';

@Component({
  selector: 'app-nested-issues',
  imports: [IssuesListFrameComponent],
  providers: [NestedIssuesViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-issues-list-frame
      title="pages.nested-issues.title"
      emptyText="pages.nested-issues.no-nested-issues"
      [emptyIcon]="EMPTY_ICON"
      [list]="vm.list"
      [origin]="vm.origin()"
      [opensCreated]="false"
      [sort]="vm.issuesSort()"
      [reload]="vm.getIssues"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NestedIssuesPage {
  protected readonly vm = inject(NestedIssuesViewModel);

  protected readonly EMPTY_ICON = ImageFilterOutline24IconComponent;

  constructor() {
    void this.vm.loadParent();
    void this.vm.getIssues();
  }
}
