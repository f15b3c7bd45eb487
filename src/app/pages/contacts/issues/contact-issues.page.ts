import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { ContactIssuesViewModel } from './contact-issues.view-model';

@Component({
  selector: 'app-contact-issues-page',
  imports: [IssuesListFrameComponent],
  providers: [ContactIssuesViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-issues-list-frame
      title="pages.clients.contact-card.issues.title"
      emptyText="pages.clients.contact-card.issues.no-issues"
      [list]="vm.list"
      [sort]="vm.issuesSort()"
      [reload]="vm.getIssues"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactIssuesPage {
  protected readonly vm = inject(ContactIssuesViewModel);

  constructor() {
    void this.vm.getIssues();
  }
}
