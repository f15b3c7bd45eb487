import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import { AsyncActionState } from '@app/services/offline-actions/actions/async-action.base';
import type { IssueParameterEditAsyncAction } from '@app/services/offline-actions/actions/issue-parameter-edit.async-action';

/** Tells on a parameter's row that its new value waits to be sent, and offers what can be done about it. */
@Component({
  selector: 'app-queued-parameter-edit',
  imports: [AsyncActionStateIndicatorComponent],
  providers: [QueuedActionMenu],
  template: `
    <button type="button" [attr.aria-label]="action().name" (click)="showAsyncActionPopover($event)">
      <app-async-action-state-indicator size="m" errorIconType="filled" [state]="action().state" />
    </button>
  `,
  styles: `
    :host {
      align-self: flex-start;
      margin-top: 6px;
    }
    button {
      display: grid;
      place-items: center;
      width: var(--tap-target);
      height: var(--tap-target);
      /* A finger finds it beside the circle too. */
      margin: calc((24px - var(--tap-target)) / 2);
      padding: 0;
      background: none;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueuedParameterEditComponent {
  private readonly menu = inject(QueuedActionMenu);

  readonly action = input.required<IssueParameterEditAsyncAction>();

  protected async showAsyncActionPopover(event: Event): Promise<void> {
    const hasFailed = this.action().state === AsyncActionState.ERROR;
    await this.menu.open(event, this.action, hasFailed ? ['resend', 'cancel-sending'] : ['cancel-sending']);
  }
}
