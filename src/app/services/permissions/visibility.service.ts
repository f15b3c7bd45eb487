import { computed, inject, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import type { FunctionalBlocks } from '@app/models/account-settings';
import { fromEvent, take, takeUntil } from 'rxjs';

export type FunctionalBlockKey = keyof FunctionalBlocks;

const AVAILABLE_KEYS: readonly FunctionalBlockKey[] = [
  'agreements_active',
  'maintenance_entities_active',
  'equipments_active',
  'checklist_active',
  'clients_active',
  'services_active',
  'knowledge_base_active',
];
const CACHE_TIME = 300_000;

/** Tells which modules the account has switched on. */
@Injectable({ providedIn: 'root' })
export class VisibilityService {
  private readonly settingsModel = inject(SettingsModel);
  private readonly networkService = inject(NetworkService);
  private readonly session = inject(SignedInSession);

  private readonly settings = toSignal(this.settingsModel.accountSettings$);

  /** When the settings were last fetched, in epoch milliseconds. */
  lastUpdate = 0;

  /** Reads the stored settings, however old they are. */
  isVisible(key: FunctionalBlockKey): boolean {
    return AVAILABLE_KEYS.includes(key) && this.settingsModel.getSetting('functional_blocks')?.[key] === true;
  }

  /** For links to a module's records. False while the settings are unknown, since the server decides anyway. */
  isOff(key: FunctionalBlockKey): boolean {
    const blocks = this.settings()?.functional_blocks;
    return !!blocks && blocks[key] !== true;
  }

  /**
   * Follows a module. The stored settings count until they have been loaded again, and also when that fails: without a
   * network the agent needs the client's name and the check list most.
   */
  visibilityOf(key: FunctionalBlockKey): Signal<boolean> {
    this.setActualVisibility(key, () => undefined);
    return computed(() => this.settings()?.functional_blocks?.[key] === true);
  }

  /** Calls back at once while the stored settings are fresh, otherwise after they have been loaded again. */
  setActualVisibility(key: FunctionalBlockKey, callback: (isVisible: boolean) => void): void {
    if (!AVAILABLE_KEYS.includes(key)) return callback(false);

    const isFresh = this.checkFreshness();
    if (isFresh && this.settingsModel.getSetting('functional_blocks')) return callback(this.isVisible(key));

    const { ended } = this.session;
    const fetch = async (): Promise<void> => {
      const isLoaded = await this.settingsModel.loadAccountSettings();
      if (!ended.aborted) callback(isLoaded && this.isVisible(key));
    };
    if (this.networkService.hasConnection()) return void fetch();
    this.networkService.onConnect$
      .pipe(take(1), takeUntil(fromEvent(ended, 'abort')))
      .subscribe(() => void fetch());
  }

  logout(): void {
    this.lastUpdate = 0;
  }

  /**
   * Only the first call after the time has run out loads the settings; the next ones use the stored settings meanwhile.
   */
  private checkFreshness(): boolean {
    const isFresh = Date.now() - this.lastUpdate <= CACHE_TIME;
    if (!isFresh) this.lastUpdate = Date.now();
    return isFresh;
  }
}
