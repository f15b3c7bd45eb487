import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import type { CurrentUser } from '@app/models/current-user';
import { BehaviorSubject } from 'rxjs';
import { CurrentUserApiSource } from './current-user.api-source';
import { CurrentUserDbSource } from './current-user.db-source';

const AUTO_RELOAD_INTERVAL_TIME = 300_000;

/** The signed-in agent, kept fresh while the app is in the foreground. */
@Injectable({ providedIn: 'root' })
export class CurrentUserProvider {
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly currentUserApiSource = inject(CurrentUserApiSource);
  private readonly networkService = inject(NetworkService);

  private readonly currentUser$ = new BehaviorSubject<CurrentUser | undefined>(undefined);
  private autoReload?: ReturnType<typeof setInterval>;

  readonly user$ = this.currentUser$.asObservable();

  get user(): CurrentUser | undefined {
    return this.currentUser$.value;
  }

  async initialize(): Promise<void> {
    this.currentUser$.next((await this.currentUserDbSource.loadUser()) ?? undefined);
    this.startAutoReload();
  }

  startAutoReload(): void {
    this.removeAutoReloadInterval();
    this.autoReload = setInterval(() => void this.reload(), AUTO_RELOAD_INTERVAL_TIME);
  }

  removeAutoReloadInterval(): void {
    clearInterval(this.autoReload);
  }

  /** Returns the fresh user, or nothing when no answer came; the known user then stays. */
  async reload(): Promise<CurrentUser | undefined> {
    const known = this.user;
    if (!known || !this.networkService.hasConnection()) return undefined;

    const user = await this.currentUserApiSource.getUser(known.sequential_id);
    // The agent's stored data are found by this id, so an answer without it, such as a foreign page, is ignored.
    if (user?.id !== known.id) return undefined;

    this.currentUser$.next(user);
    await this.currentUserDbSource.saveUser(user);
    return user;
  }

  clearUser(): void {
    this.currentUser$.next(undefined);
  }
}
