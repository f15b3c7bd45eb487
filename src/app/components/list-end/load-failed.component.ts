import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';

/**
 * Stands in place of something that could not be loaded, by default the rows of a list. Without a network it says that
 * the phone has no copy.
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
      text-wrap: balance;
    }
    /* Without a list or card above it, the message stands as high as the one for an empty list. */
    :host(.alone) {
      padding-top: 20vh;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadFailedComponent {
  /** The key of the text for a failure with a network. */
  readonly text = input('modals.association.load-failed');
  readonly retry = output();

  private readonly networkService = inject(NetworkService);
  protected readonly isOnline = toSignal(this.networkService.isConnected$);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Pages below the open one don't load, since nobody sees them.
    this.networkService.onReconnect$
      .pipe(
        filter(() => !!host.offsetParent),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.retry.emit());
  }
}
