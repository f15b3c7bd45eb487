import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { PagedRows } from '@app/core/lists/paged-rows';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailedComponent } from './load-failed.component';
import { NearEndComponent } from './near-end.component';

type ListState = Pick<PagedRows<unknown>, 'hasMore' | 'isLoading' | 'failedPage' | 'retry'>;

/** Asks for the next page when the agent comes near the end of the list. */
@Component({
  selector: 'app-list-end',
  imports: [IonSpinner, LoadFailedComponent, NearEndComponent, TranslatePipe],
  template: `
    @if (list().failedPage() > 1 && !list().isLoading()) {
      <app-load-failed (retry)="list().retry()" />
    } @else if (list().hasMore()) {
      <div class="loading" data-testid="next-page">
        <ion-spinner aria-hidden="true" name="circular" />
        {{ 'infinite-scroll.title' | translate }}
      </div>
      <!-- Created again after each page, because it reports only once that the end is in view. -->
      @if (!list().isLoading() && !list().failedPage()) {
        <app-near-end (reached)="reached.emit()" />
      }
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
  readonly reached = output();
}
