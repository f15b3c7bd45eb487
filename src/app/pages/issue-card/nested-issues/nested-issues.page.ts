import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { LoaderProvider } from '@app/core/ui/loader.provider';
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
      (issueUpdated)="vm.findAndUpdateIssue($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NestedIssuesPage {
  protected readonly vm = inject(NestedIssuesViewModel);

  protected readonly EMPTY_ICON = ImageFilterOutline24IconComponent;

  constructor() {
    this.vm.parentIssueSequentialId = Number.parseInt(
      inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '',
      10,
    );
    void this.vm.loadParent();
    void inject(LoaderProvider).during(() => this.vm.getIssues());
  }
}
