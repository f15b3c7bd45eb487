import { computed, inject, signal } from '@angular/core';
import { NO_SUCH_RECORD, type RecordAnswer } from '@app/core/records/record-answer';
import type { Absence } from '@app/core/records/shown-record';
import { LoaderProvider } from '@app/core/ui/loader.provider';

/**
 * The content of a page of the knowledge base, which is not stored on the phone. What was loaded stays on the page
 * until something newer comes. Make it in a field or constructor, since it injects.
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

  /** Call it when the page will show something else. */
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
    // The REST client returns null when there is no network.
    else this.problem.set(answer === null ? 'not-on-phone' : 'failed');
  }
}
