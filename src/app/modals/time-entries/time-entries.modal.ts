import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import {
  type IssueTimeEntriesCollection,
  TimeEntriesRepository,
} from '@app/data/repositories/time-entries.repository';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { FollowedActions } from '@app/services/offline-actions/followed-actions.service';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonContent } from '@ionic/angular/ion-content';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { TranslatePipe } from '@ngx-translate/core';
import { map, type Observable, switchMap } from 'rxjs';
import { TimeEntriesListItemComponent } from './time-entries-list-item.component';

/** The time entries of a ticket. Those that wait to be sent come first. */
@Component({
  selector: 'app-time-entries-modal',
  imports: [
    IonContent,
    LibPageHeaderComponent,
    LoadFailedComponent,
    TimeEntriesListItemComponent,
    TranslatePipe,
  ],
  template: `
    <lib-page-header [title]="'modals.time-entries.title' | translate" (back)="dismiss()" />
    <ion-content>
      <div class="records">
        @for (action of asyncActions(); track action.id) {
          <app-time-entries-list-item [timeEntry]="action.timeEntryListItem" [asyncAction]="action" />
        }
        @for (timeEntry of issueTimeEntries(); track timeEntry.id) {
          <app-time-entries-list-item [timeEntry]="timeEntry" />
        }
      </div>
      @if (hasFailed() && !issueTimeEntries().length) {
        <app-load-failed class="alone" (retry)="getTimeEntries(issueSequentialId())" />
      }
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeEntriesModal {
  private readonly followedActions = inject(FollowedActions);
  private readonly ownModal = injectOwnModal();
  private readonly timeEntriesRepository = inject(TimeEntriesRepository);

  readonly issueSequentialId = input.required<number>();

  private readonly issueNumber$ = toObservable(this.issueSequentialId);
  protected readonly issueTimeEntries = toSignal(
    this.issueNumber$.pipe(
      switchMap((number) => this.load(number)),
      map(({ collection }) => collection),
    ),
    { initialValue: [] },
  );
  protected readonly asyncActions = toSignal(
    this.issueNumber$.pipe(
      switchMap((number) =>
        this.followedActions.all(
          AsyncActionType.TIME_ENTRY_CREATE,
          ({ issueSequentialId }) => issueSequentialId === number,
        ),
      ),
      map((actions) => actions.filter(({ state }) => state !== AsyncActionState.SUCCESS)),
    ),
    { initialValue: [] },
  );

  protected readonly hasFailed = signal(false);

  protected async getTimeEntries(issueNumber: number): Promise<void> {
    const answer = await this.timeEntriesRepository.getIssueTimeEntries(issueNumber);
    this.hasFailed.set(answer === undefined);
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }

  /** Keeps the known entries on the screen until the answer comes. The ticket's card may use the same list. */
  private load(issueNumber: number): Observable<IssueTimeEntriesCollection> {
    const { collectionChangedObservables$ } = this.timeEntriesRepository;
    if (!collectionChangedObservables$.has(issueNumber)) {
      this.timeEntriesRepository.initializeCollectionForIssue(issueNumber);
    }
    void this.getTimeEntries(issueNumber);
    return collectionChangedObservables$.get(issueNumber)!;
  }
}
