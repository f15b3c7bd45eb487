import { computed, linkedSignal } from '@angular/core';
import { type CollectionState, PagedRows } from './paged-rows';

/** As many rows as a screen draws without a pause. */
export const STEP = 50;

/**
 * The rows of a picker, handed on in steps as the agent scrolls. The phone's copy comes as one page, and thousands of
 * rows drawn at once would freeze the app for seconds.
 */
export class PickerRows<T> extends PagedRows<T> {
  private readonly count = linkedSignal<CollectionState<T>, number>({
    source: this.state,
    computation: ({ page }, before) =>
      before && page > 1 ? Math.min(before.value, before.source.collection.length) + STEP : STEP,
  });
  private readonly isWhole = computed(() => this.count() >= this.state().collection.length);

  override readonly items = computed(() => this.state().collection.slice(0, this.count()));
  override readonly hasMore = computed(() => !this.isWhole() || this.state().page < this.state().totalPages);

  override async loadMore(): Promise<void> {
    if (this.isWhole() || this.isLoading()) return super.loadMore();
    this.count.update((count) => count + STEP);
    // The server's late answer would take away the rows to which the agent has come.
    this.request++;
  }
}
