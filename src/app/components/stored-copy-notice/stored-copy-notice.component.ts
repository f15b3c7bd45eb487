import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Says that the screen shows the phone's copy. Its content replaces the usual text. It stands below the page's content,
 * so that nothing moves when it comes or goes.
 */
@Component({
  selector: 'app-stored-copy-notice',
  imports: [LibAlertOptionButtonComponent, TranslatePipe],
  host: { role: 'status', 'data-testid': 'stored-copy' },
  template: `
    <span
      ><ng-content>{{ 'components.list-frame.stored-copy' | translate }}</ng-content></span
    >
    <lib-alert-option-button (click)="retry.emit()">{{ 'button.retry' | translate }}</lib-alert-option-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: 12px;
      /* Leaves room for the footer's round button, which rises above the footer. */
      padding: 2px calc(var(--page-edge) + var(--card-padding)) 10px;
      border-top: 1px solid var(--line);
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
    :host(:not(:has(+ ion-footer))) {
      padding-bottom: calc(2px + var(--ion-safe-area-bottom, 0px));
    }
    /* With large letters the button moves to a line of its own. */
    span {
      flex: 1;
      min-width: min-content;
    }
    lib-alert-option-button {
      flex: none;
      margin-inline: auto -10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoredCopyNoticeComponent {
  readonly retry = output();
  /** Unlike `retry`, the agent didn't ask for this and may be in the middle of something. */
  readonly reconnected = outputFromObservable(inject(NetworkService).onReconnect$);
}
