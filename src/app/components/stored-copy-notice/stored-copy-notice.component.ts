import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { TranslatePipe } from '@ngx-translate/core';

/** Says that what is on the screen is the phone's copy. Its content may say it in words of its own. */
@Component({
  selector: 'app-stored-copy-notice',
  imports: [TranslatePipe],
  host: { role: 'status', 'data-testid': 'stored-copy' },
  template: `
    <span
      ><ng-content>{{ 'components.list-frame.stored-copy' | translate }}</ng-content></span
    >
    <button type="button" (click)="retry.emit()">{{ 'button.retry' | translate }}</button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: 12px;
      padding: 6px calc(var(--page-edge) + var(--card-padding)) 0;
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
    /* In large letters the button goes below. */
    span {
      flex: 1;
      min-width: min-content;
    }
    button {
      flex: none;
      margin-inline-start: auto;
      min-height: var(--tap-target);
      color: var(--TEXT_ACCENT_ON_LIGHT);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoredCopyNoticeComponent {
  readonly retry = output();
  /** The agent has asked for nothing here, and may be in the middle of something. */
  readonly reconnected = outputFromObservable(inject(NetworkService).onReconnect$);
}
