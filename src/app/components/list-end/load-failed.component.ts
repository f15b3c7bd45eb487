import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * What stands in the place of something that could not be loaded: of rows, if nothing else is said. Without a
 * network that means that the phone has no copy of them.
 */
@Component({
  selector: 'app-load-failed',
  imports: [LibSimpleButtonComponent, TranslatePipe],
  host: { role: 'status', 'data-testid': 'load-failed' },
  template: `
    <ng-content>{{ (isOnline() ? text() : 'defaults.not-on-phone') | translate }}</ng-content>
    <lib-simple-button class="outline" (click)="retry.emit()">{{
      'button.retry' | translate
    }}</lib-simple-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 12px;
      padding: 16px 24px;
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadFailedComponent {
  /** The key of what is said while there is a network. */
  readonly text = input('modals.association.load-failed');
  readonly retry = output();

  protected readonly isOnline = toSignal(inject(NetworkService).isConnected$);
}
