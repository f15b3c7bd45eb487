import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { CommentCreateAsyncAction } from '@app/models/offline-actions/comment-create.async-action';
import { NavController } from '@ionic/angular/nav-controller';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { plainText } from '@app/core/shared/plain-text';

@Component({
  selector: 'app-comment-create-item',
  imports: [TranslatePipe],
  hostDirectives: [TapTargetDirective],
  host: { '(click)': 'openHistory()' },
  template: `
    <div class="title">{{ 'pages.async-actions.action-types.comment-create' | translate }}</div>
    <div class="line">{{ text() }}</div>
  `,
  styleUrl: './action-body.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommentCreateItemComponent {
  private readonly navController = inject(NavController);

  readonly action = input.required<CommentCreateAsyncAction>();

  protected readonly text = computed(() => plainText(this.action().content));

  protected openHistory(): void {
    void this.navController.navigateForward(['/issues', this.action().issueSequentialId, 'history-events']);
  }
}
