import { inject } from '@angular/core';
import { SignedInSession } from './signed-in-session';

/** A map for the agent who is signed in. It is empty for the next one. */
export class SessionMap<Key, Value> {
  private readonly session = inject(SignedInSession);

  private readonly entries = new Map<Key, Value>();
  private ended = this.session.ended;

  get(key: Key): Value | undefined {
    return this.current().get(key);
  }

  get values(): Value[] {
    return [...this.current().values()];
  }

  /** Puts the entry last, also when the key was there before. Beyond the limit the first entry is dropped. */
  set(key: Key, value: Value, limit = Infinity): void {
    const entries = this.current();
    entries.delete(key);
    entries.set(key, value);
    if (entries.size > limit) entries.delete(entries.keys().next().value!);
  }

  delete(key: Key): void {
    this.current().delete(key);
  }

  private current(): Map<Key, Value> {
    if (this.ended.aborted) {
      this.ended = this.session.ended;
      this.entries.clear();
    }
    return this.entries;
  }
}
