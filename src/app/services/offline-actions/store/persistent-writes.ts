import type { AsyncAction } from '@app/models/offline-actions/async-action';

/** The actions that go, and the one that may come. */
export interface StoreChange {
  ids: readonly string[];
  action?: AsyncAction;
}

/**
 * A full or busy disk refuses a write now and then. It is made up for after the next one that succeeds: what the agent
 * cancelled or corrected would otherwise be sent after a restart.
 */
export class PersistentWrites {
  private readonly latest = new Map<string, StoreChange>();
  private readonly refused = new Set<StoreChange>();
  private hasEnded = false;

  /** @param store makes one change, whole or not at all, and one after another. */
  constructor(private readonly store: (change: StoreChange) => Promise<void>) {}

  async write(change: StoreChange): Promise<void> {
    change.ids.forEach((id) => this.latest.set(id, change));
    await this.attempt(change);
    await this.makeUp();
  }

  /** Tries once more what the disk has refused. Another refusal is no news. */
  async makeUp(): Promise<void> {
    for (const refused of [...this.refused]) {
      if (this.hasEnded) return;
      this.refused.delete(refused);
      await this.attempt(this.stillWanted(refused)).catch(() => undefined);
    }
  }

  /** For a store that is about to be emptied: what was refused would come back into it. */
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

  /** Something newer may have become of some of the actions meanwhile. */
  private stillWanted(change: StoreChange): StoreChange {
    const { action } = change;
    const ids = change.ids.filter((id) => this.latest.get(id) === change);
    const wanted = { ids, action: action && ids.includes(action.id) ? action : undefined };
    ids.forEach((id) => this.latest.set(id, wanted));
    return wanted;
  }
}
