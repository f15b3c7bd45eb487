import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionStateIndicatorComponent } from './async-action-state-indicator.component';

/** Shows on a row that a change waits to be sent. A tap opens the menu of that change. */
@Component({
  selector: 'app-queued-action-button',
  imports: [AsyncActionStateIndicatorComponent],
  providers: [QueuedActionMenu],
  template: `
    <button type="button" [attr.aria-label]="label()" (click)="showAsyncActionPopover($event)">
      <app-async-action-state-indicator size="m" errorIconType="filled" [state]="action().state" />
    </button>
  `,
  styles: `
    button {
      display: grid;
      place-items: center;
      width: var(--tap-target);
      height: var(--tap-target);
      /* The button is larger than its icon, so that it is easy to tap, but takes only the icon's room. */
      margin: calc((24px - var(--tap-target)) / 2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueuedActionButtonComponent {
  private readonly menu = inject(QueuedActionMenu);

  readonly action = input.required<AsyncAction>();
  /** Says to screen readers what the change is about. */
  readonly label = input('');

  protected async showAsyncActionPopover(event: Event): Promise<void> {
    await this.menu.open(event, this.action);
  }
}
