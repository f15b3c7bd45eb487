import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { EventsApiSource } from '@app/data/api-sources/events.api-source';
import type { EventsCounters } from '@app/models/issue-with-events';
import { BehaviorSubject, distinctUntilChanged, map } from 'rxjs';

const NOTHING_NEW: EventsCounters = {
  unviewedEventsExists: false,
  unreadEventsCount: 0,
  executableEventsCount: 0,
};

/** Counts the unread notifications for the buttons that lead to them. */
@Injectable({ providedIn: 'root' })
export class EventsStateService {
  private readonly apiSource = inject(EventsApiSource);
  private readonly networkService = inject(NetworkService);
  private readonly session = inject(SignedInSession);

  readonly THROTTLE_PERIOD = 2;

  private readonly state = new BehaviorSubject(NOTHING_NEW);
  readonly state$ = this.state.asObservable();
  private lastReloadTime?: number;
  private delayed?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(CurrentUserProvider)
      .user$.pipe(
        map((user) => user?.id),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.reset());
  }

  async reloadEventsCounts(): Promise<void> {
    if (this.isHeldBack()) return this.reloadLater();
    if (!this.networkService.hasConnection()) return;
    const { ended } = this.session;
    const state = await this.apiSource.getCounts();
    if (ended.aborted) return;
    this.lastReloadTime = Date.now();
    if (state) this.state.next(state);
  }

  setEventsViewed(): void {
    this.state.next({ ...this.state.value, unviewedEventsExists: false });
  }

  /** One request for all that were held back. Without it the last notification read would still be counted. */
  private reloadLater(): void {
    this.delayed ??= setTimeout(() => {
      this.delayed = undefined;
      void this.reloadEventsCounts();
    }, this.THROTTLE_PERIOD * 1000);
  }

  private isHeldBack(): boolean {
    if (this.lastReloadTime === undefined) return false;
    const seconds = Math.floor((Date.now() - this.lastReloadTime) / 1000);
    // Negative after the phone's clock was set back.
    return seconds >= 0 && seconds < this.THROTTLE_PERIOD;
  }

  private reset(): void {
    clearTimeout(this.delayed);
    this.delayed = undefined;
    this.lastReloadTime = undefined;
    this.state.next(NOTHING_NEW);
  }
}
