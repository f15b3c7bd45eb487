import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { NavController } from '@ionic/angular/nav-controller';
import { textColorOn } from '@kit/colors/text-color-on';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-status-change-item',
  imports: [LibBadgeComponent, TranslatePipe],
  hostDirectives: [TapTargetDirective],
  host: { '(click)': 'openTicket()' },
  template: `
    <span class="title">{{ 'pages.async-actions.action-types.status-change.status' | translate }}</span>
    <lib-badge [style.--badge-background]="action().status.color" [style.--badge-color]="textColor()">
      {{ action().status.name }}
    </lib-badge>
  `,
  styleUrls: ['./action-body.css', './status-change-item.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusChangeItemComponent {
  private readonly navController = inject(NavController);

  readonly action = input.required<IssueStatusChangeAsyncAction>();

  protected readonly textColor = computed(() => textColorOn(this.action().status.color));

  protected openTicket(): void {
    void this.navController.navigateForward(['/issues', this.action().issueSequentialId]);
  }
}
