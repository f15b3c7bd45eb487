import { StatusBadgeComponent } from '@app/components/issue-header/status-badge.component';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { NavController } from '@ionic/angular/nav-controller';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-status-change-item',
  imports: [StatusBadgeComponent, TranslatePipe],
  hostDirectives: [TapTargetDirective],
  host: { '(click)': 'openTicket()' },
  template: `
    <span class="title">{{ 'pages.async-actions.action-types.status-change.status' | translate }}</span>
    <app-status-badge [status]="action().status" />
  `,
  styleUrls: ['./action-body.css', './status-change-item.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusChangeItemComponent {
  private readonly navController = inject(NavController);

  readonly action = input.required<IssueStatusChangeAsyncAction>();

  protected openTicket(): void {
    void this.navController.navigateForward(['/issues', this.action().issueSequentialId]);
  }
}
