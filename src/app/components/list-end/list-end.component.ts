import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';
import type { PagedRows } from '@app/core/lists/paged-rows';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailedComponent } from './load-failed.component';

type ListState = Pick<PagedRows<unknown>, 'hasMore' | 'isLoading' | 'failedPage' | 'retry'>;

/** Asks for the next page when the agent comes near the end, also of a page that does not fill the screen. */
@Component({
  selector: 'app-list-end',
  imports: [IonSpinner, LoadFailedComponent, TranslatePipe],
  template: `
    <div #nearEnd class="near-end"></div>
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
      position: relative;
    }
    /* Reaches up over the last rows, so that the next ones are mostly there before the agent is. */
    .near-end {
      position: absolute;
      bottom: 0;
      width: 1px;
      height: 400px;
      pointer-events: none;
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

  private readonly nearEnd = viewChild.required<ElementRef<HTMLElement>>('nearEnd');

  constructor() {
    effect((onCleanup) => {
      const { hasMore, isLoading, failedPage } = this.list();
      if (!hasMore() || isLoading() || failedPage()) return;
      // Begun anew after every page: an observer that saw the end all the time would stay silent.
      const observer = new IntersectionObserver((entries) => {
        if (entries.some(({ isIntersecting }) => isIntersecting)) this.reached.emit();
      });
      observer.observe(this.nearEnd().nativeElement);
      onCleanup(() => observer.disconnect());
    });
  }
}
