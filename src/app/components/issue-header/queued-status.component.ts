import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { ActionErrorAlertComponent } from '@app/components/action-error-alert/action-error-alert.component';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { TranslatePipe } from '@ngx-translate/core';
import { StatusBadgeComponent } from './status-badge.component';

/** The status that a ticket will get, with the state of the queued change. */
@Component({
  selector: 'app-queued-status',
  imports: [
    ActionErrorAlertComponent,
    AsyncActionStateIndicatorComponent,
    StatusBadgeComponent,
    TranslatePipe,
  ],
  providers: [QueuedActionMenu],
  template: `
    <app-status-badge data-testid="queued-status" [status]="action().status" />
    @if (!isDone()) {
      <button
        type="button"
        [attr.aria-label]="'pages.async-actions.action-options.title' | translate"
        (click)="handleActionStateClick($event)"
      >
        <app-async-action-state-indicator size="m" errorIconType="filled" [state]="action().state" />
      </button>
    }
    <app-action-error-alert offersRetry />
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      min-width: 0;
    }
    /* The icon covers the badge's corner. The button around it is larger, so that it is easy to tap. */
    button {
      position: absolute;
      top: -20px;
      left: -20px;
      display: grid;
      place-items: center;
      width: var(--tap-target);
      height: var(--tap-target);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueuedStatusComponent {
  private readonly menu = inject(QueuedActionMenu);

  readonly action = input.required<IssueStatusChangeAsyncAction>();

  protected readonly isDone = computed(() => this.action().state === AsyncActionState.SUCCESS);
  private readonly errorAlert = viewChild.required(ActionErrorAlertComponent);

  /** Stopped, since a tap on the card below opens the ticket. */
  protected async handleActionStateClick(event: Event): Promise<void> {
    event.preventDefault();
    event.stopPropagation();
    if (this.action().state === AsyncActionState.ERROR) return this.errorAlert().explain(this.action());
    return this.menu.open(event, this.action, ['cancel-sending', 'edit']);
  }
}
