import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import type { PagedRows } from '@app/core/lists/paged-rows';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands below a level of the tree that is not completely loaded. */
@Component({
  selector: 'app-level-end',
  imports: [IonSpinner, LoadFailedComponent, TranslatePipe],
  template: `
    @if (level().isLoading()) {
      <ion-spinner [attr.aria-label]="'infinite-scroll.title' | translate" name="circular" />
    } @else if (level().hasFailed()) {
      <app-load-failed (retry)="level().retry()" />
    } @else {
      <button type="button" class="more" (click)="level().loadMore()">
        {{ 'modals.association.show-more' | translate }}
      </button>
    }
  `,
  styleUrl: '../tree-select/tree-select-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LevelEndComponent {
  readonly level = input.required<PagedRows<unknown>>();
}
