import type { AsyncAction } from '@app/models/offline-actions/async-action';

/** The ids of deleted actions, and perhaps an action to store. */
export interface StoreChange {
  ids: readonly string[];
  action?: AsyncAction;
}

/**
 * Repeats writes that a full or busy disk has refused, after the next one that succeeds. Otherwise an action that the
 * agent has cancelled or corrected would be sent after a restart.
 */
export class PersistentWrites {
  private readonly latest = new Map<string, StoreChange>();
  private readonly refused = new Set<StoreChange>();
  private hasEnded = false;

  /** @param store makes one change, whole or not at all. Its calls run one after another. */
  constructor(private readonly store: (change: StoreChange) => Promise<void>) {}

  async write(change: StoreChange): Promise<void> {
    change.ids.forEach((id) => this.latest.set(id, change));
    await this.attempt(change);
    await this.makeUp();
  }

  /** Tries the refused writes again. Another refusal is not reported. */
  async makeUp(): Promise<void> {
    for (const refused of [...this.refused]) {
      if (this.hasEnded) return;
      this.refused.delete(refused);
      await this.attempt(this.stillWanted(refused)).catch(() => undefined);
    }
  }

  /** Drops the refused writes. Call it before the store is emptied. */
  end(): void {
    this.hasEnded = true;
  }

  private async attempt(change: StoreChange): Promise<void> {
    try {
      if (change.ids.length) await this.store(change);
    } catch (error) {
      this.refused.add(change);
      throw error;
    }
    for (const id of change.ids) if (this.latest.get(id) === change) this.latest.delete(id);
  }

  /** Leaves out actions that a later write has changed. */
  private stillWanted(change: StoreChange): StoreChange {
    const { action } = change;
    const ids = change.ids.filter((id) => this.latest.get(id) === change);
    const wanted = { ids, action: action && ids.includes(action.id) ? action : undefined };
    ids.forEach((id) => this.latest.set(id, wanted));
    return wanted;
  }
}
