import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AsyncActionListItemComponent } from '@app/components/async-actions/async-action-list-item.component';
import { NavService } from '@app/core/ui/nav.service';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IonContent } from '@ionic/angular/ion-content';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { CloudCheck24IconComponent } from '@kit/icons/cloud-check-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, map, of, switchMap } from 'rxjs';

type Filter = 'all' | 'queued' | 'error';

const QUEUED_STATES = [AsyncActionState.QUEUED, AsyncActionState.IN_PROGRESS];

@Component({
  selector: 'app-async-actions-page',
  imports: [
    AsyncActionListItemComponent,
    EmptyNoticeComponent,
    InfoCircleIconComponent,
    IonContent,
    LibAlertComponent,
    LibChipFilterComponent,
    LibHeaderButtonComponent,
    LibPageHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './async-actions.page.html',
  styleUrl: './async-actions.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AsyncActionsPage {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly navService = inject(NavService);

  protected readonly EMPTY_ICON = CloudCheck24IconComponent;

  /** Emits again when an action changes, since it may then belong to another filter. */
  protected readonly actions = toSignal(
    this.asyncActionsQueue.actions$.pipe(
      switchMap((actions) =>
        actions.length ? combineLatest(actions).pipe(map(() => [...actions])) : of([]),
      ),
    ),
    { requireSync: true },
  );
  protected readonly selectedFilter = signal<Filter>('all');
  protected readonly filteredActions = computed(() => {
    const filter = this.selectedFilter();
    return this.actions().filter(({ value: { state } }) => belongs(state, filter));
  });
  /** Says that everything was sent only when no filter hides actions. */
  protected readonly emptyText = computed(() =>
    this.actions().length
      ? `pages.async-actions.no-actions.${this.selectedFilter()}`
      : 'pages.async-actions.actions-empty',
  );
  protected readonly isInfoAlertOpened = signal(false);

  protected selectAll(): void {
    this.selectedFilter.set('all');
  }

  protected selectQueued(): void {
    this.selectedFilter.set('queued');
  }

  protected selectError(): void {
    this.selectedFilter.set('error');
  }

  protected goBack(): void {
    this.navService.back();
  }
}

function belongs(state: AsyncActionState, filter: Filter): boolean {
  if (filter === 'all') return true;
  return filter === 'queued' ? QUEUED_STATES.includes(state) : state === AsyncActionState.ERROR;
}
