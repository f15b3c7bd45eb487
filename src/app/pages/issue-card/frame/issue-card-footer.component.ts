import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavService } from '@app/core/ui/nav.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { NavController } from '@ionic/angular/nav-controller';
import { LibFooterItemComponent } from '@kit/footer/lib-footer-item.component';
import { LibFooterComponent } from '@kit/footer/lib-footer.component';
import { ImageFilterOutline24IconComponent } from '@kit/icons/image-filter-outline-24-icon.component';
import { ListCheckOutline24IconComponent } from '@kit/icons/list-check-outline-24-icon.component';
import { MenuOutline28IconComponent } from '@kit/icons/menu-outline-28-icon.component';
import { MessagesOutline24IconComponent } from '@kit/icons/messages-outline-24-icon.component';
import { PaymentCardOutline24IconComponent } from '@kit/icons/payment-card-outline-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibChecklistProgressBadgeComponent } from '@kit/people/lib-checklist-progress-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';

/** Links to the pages below a ticket. */
@Component({
  selector: 'app-issue-card-footer',
  imports: [
    ImageFilterOutline24IconComponent,
    LibBadgeComponent,
    LibChecklistProgressBadgeComponent,
    LibFooterComponent,
    LibFooterItemComponent,
    ListCheckOutline24IconComponent,
    MenuOutline28IconComponent,
    MessagesOutline24IconComponent,
    PaymentCardOutline24IconComponent,
    TranslatePipe,
  ],
  templateUrl: './issue-card-footer.component.html',
  styles: `
    .history {
      --badge-background: var(--warning);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardFooterComponent {
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);
  private readonly visibilityService = inject(VisibilityService);
  private readonly vm = inject(IssueCardViewModel);
  protected readonly navService = inject(NavService);

  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });

  protected readonly canShowNestedIssues = computed(() => this.may('show_inner_issues'));
  protected readonly canShowCheckLists = computed(
    () =>
      this.may('show_check_list') && (this.issue()?.has_check_list_items || this.may('create_check_list')),
  );
  protected readonly isCheckListVisible = this.visibilityService.visibilityOf('checklist_active');

  private readonly areServicesActive = this.visibilityService.visibilityOf('services_active');
  protected readonly canShowServices = computed(() => this.areServicesActive() && this.may('show_services'));

  protected open(page: string): void {
    void this.navController.navigateForward(['/issues', this.vm.issueSequentialId, page]);
  }

  private may(action: string): boolean {
    return this.permissionsService.hasPermission(action, this.issue());
  }
}
