import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { MenuController } from '@ionic/angular/menu-controller';
import { ImageFilterOutline24IconComponent } from '@kit/icons/image-filter-outline-24-icon.component';
import { NestedIssuesViewModel } from './nested-issues.view-model';

@Component({
  selector: 'app-nested-issues',
  imports: [IssuesListFrameComponent],
  providers: [NestedIssuesViewModel],
  template: `
    <app-issues-list-frame
      class="ion-page"
      title="pages.nested-issues.title"
      emptyText="pages.nested-issues.no-nested-issues"
      [emptyIcon]="EMPTY_ICON"
      [list]="vm.list"
      [sort]="vm.issuesSort()"
      [reload]="vm.getIssues"
      (issueUpdated)="vm.findAndUpdateIssue($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NestedIssuesPage {
  protected readonly vm = inject(NestedIssuesViewModel);
  private readonly menuController = inject(MenuController);

  protected readonly EMPTY_ICON = ImageFilterOutline24IconComponent;

  constructor() {
    this.vm.parentIssueSequentialId = Number.parseInt(
      inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '',
      10,
    );
    void inject(LoaderProvider).during(() => this.vm.getIssues());
  }

  ionViewDidEnter(): void {
    void this.menuController.enable(true);
  }

  ionViewWillLeave(): void {
    void this.menuController.enable(false);
  }
}
