import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { PagedRows } from '@app/core/lists/paged-rows';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailedComponent } from './load-failed.component';

type ListState = Pick<PagedRows<unknown>, 'hasMore' | 'isLoading' | 'failedPage' | 'retry'>;

/** Stands below the last row and says that more are on their way, or that they could not be loaded. */
@Component({
  selector: 'app-list-end',
  imports: [IonSpinner, LoadFailedComponent, TranslatePipe],
  template: `
    @if (list().failedPage() > 1 && !list().isLoading()) {
      <app-load-failed (retry)="list().retry()" />
    } @else if (list().hasMore()) {
      <div class="loading" data-testid="next-page">
        <ion-spinner aria-hidden="true" name="circular" />
        {{ 'infinite-scroll.title' | translate }}
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .loading {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 10px;
      padding: 16px;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
    ion-spinner {
      width: 20px;
      height: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListEndComponent {
  readonly list = input.required<ListState>();
}
