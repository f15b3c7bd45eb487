import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { Issue } from '@app/models/issue';
import { isCachedCollectionOutdated } from '@app/services/offline-cache/is-cached-collection-outdated';
import { type IssueCacheEntry, PRELOAD_COLLECTIONS } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { OfflineCacheSheets } from '@app/services/offline-cache/offline-cache-sheets';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter, isObservable, map, type Observable, of, switchMap } from 'rxjs';
import { CacheStateIconComponent } from './cache-state-icon.component';

type MaybeIssue = Issue | null | undefined;

/** Shows whether a ticket is ready for offline work. A tap shows what is saved of the ticket. */
@Component({
  selector: 'app-offline-state-indicator',
  imports: [CacheStateIconComponent, TranslatePipe],
  hostDirectives: [TapTargetDirective],
  host: {
    '[class.transparent]': 'transparent()',
    '[class.empty]': '!view()?.state',
    '(click)': 'openDetails($event)',
  },
  template: `
    @if (view(); as view) {
      @if (view.state) {
        <app-cache-state-icon
          [state]="view.state"
          [isOutdated]="view.isOutdated"
          [size]="transparent() ? 18 : 14"
        />
        <span class="spoken">{{
          'modals.offline-modals.issue-details-heading'
            | translate: { issueSequentialId: issueSequentialId() }
        }}</span>
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      align-items: center;
      justify-content: center;
      flex: none;
      width: 24px;
      height: 24px;
      border-radius: 8px;
      vertical-align: middle;
      background: var(--surface);
      box-shadow: var(--shadow);
      cursor: pointer;
    }
    :host(.transparent) {
      background: none;
      box-shadow: none;
    }
    :host(.empty) {
      display: none;
    }
    /* Enlarges the tap area, since the icon is small. */
    :host::after {
      content: '';
      position: absolute;
      inset: calc((24px - var(--tap-target)) / 2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflineStateIndicatorComponent {
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly sheets = inject(OfflineCacheSheets);

  readonly issueSequentialId = input.required<number>();
  /** The ticket on the screen, which may be newer than the saved one. */
  readonly issue = input<MaybeIssue | Observable<MaybeIssue>>();
  readonly transparent = input(false);

  protected readonly view = toSignal(
    toObservable(this.issue).pipe(
      switchMap((issue) => (isObservable(issue) ? issue : of(issue))),
      filter((issue): issue is Issue => Boolean(issue)),
      switchMap((issue) => this.follow(issue)),
    ),
  );

  private follow(issue: Issue) {
    return this.issuesCacheService.entry$(issue.sequential_id).pipe(
      map((entry) => ({ state: entry?.state, isOutdated: Boolean(entry && isOutdated(entry, issue)) })),
      distinctUntilChanged((a, b) => a.state === b.state && a.isOutdated === b.isOutdated),
    );
  }

  protected async openDetails(event: Event): Promise<void> {
    // Stopped, since a tap on the card below opens the ticket.
    event.stopPropagation();
    await this.sheets.openDetails(this.issueSequentialId());
  }
}

const isOutdated = ({ collections }: IssueCacheEntry, issue: Issue): boolean =>
  PRELOAD_COLLECTIONS.some((name) => isCachedCollectionOutdated(name, collections[name], issue));
