import { computed, inject, signal } from '@angular/core';
import { NO_SUCH_RECORD, type RecordAnswer } from '@app/core/records/record-answer';
import type { Absence } from '@app/core/records/shown-record';
import { LoaderProvider } from '@app/core/ui/loader.provider';

/**
 * What a page of the knowledge base shows. The phone keeps no copy of it: without a network there is only what the page
 * has loaded before, and that stays until something newer comes. To be made where dependencies are injected.
 */
export class LibraryContent<T> {
  private readonly loaderProvider = inject(LoaderProvider);
  private latestLoad = 0;

  readonly value = signal<T | undefined>(undefined);
  private readonly problem = signal<Absence | undefined>(undefined);
  /** Why there is nothing to show. */
  readonly absence = computed(() => (this.value() ? undefined : this.problem()));

  constructor(private readonly ask: () => Promise<RecordAnswer<T>>) {}

  open(): Promise<void> {
    return this.loaderProvider.during(() => this.load());
  }

  /** For a page that begins to show something else. */
  clear(): void {
    this.value.set(undefined);
    this.problem.set(undefined);
  }

  async load(): Promise<void> {
    const load = ++this.latestLoad;
    const answer = await this.ask();
    if (load !== this.latestLoad) return;
    if (answer === NO_SUCH_RECORD) {
      this.value.set(undefined);
      this.problem.set('missing');
    } else if (answer) this.value.set(answer);
    // The older client answers null when there is no network.
    else this.problem.set(answer === null ? 'not-on-phone' : 'failed');
  }
}
