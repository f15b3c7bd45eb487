import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { NavController } from '@ionic/angular/nav-controller';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-checklist-check-item',
  imports: [TranslatePipe],
  hostDirectives: [TapTargetDirective],
  host: { '(click)': 'openCheckList()' },
  template: `
    <div class="title">
      {{ 'pages.async-actions.action-types.checklist-item-toggle.title' | translate }}
      {{ 'pages.async-actions.action-types.checklist-item-toggle.check' | translate }}
    </div>
    <div class="line">{{ action().itemName }}</div>
  `,
  styleUrl: './action-body.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChecklistCheckItemComponent {
  private readonly navController = inject(NavController);

  readonly action = input.required<ChecklistItemCheckAsyncAction>();

  protected openCheckList(): void {
    void this.navController.navigateForward(['/issues', this.action().issueSequentialId, 'check-lists']);
  }
}
