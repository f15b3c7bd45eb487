import { computed, signal } from '@angular/core';
import { type PagedCollection, UNANSWERED_LIST } from '@app/data/models/paged';

export interface CollectionState<T> {
  collection: T[];
  totalCount: number;
  totalPages: number;
  /** The last page that is in the collection; 0 before the first. */
  page: number;
}

type LoadPage<T> = (page: number) => Promise<PagedCollection<T>>;

/**
 * The state of a list that comes page by page. The first page replaces the list, later ones join it by `id`.
 * A failed load keeps the rows and can be tried again; an answer that a newer load has overtaken is dropped.
 */
export class PagedList<T extends { id: number }> {
  private readonly loadPage: LoadPage<T>;
  private request = 0;

  readonly state = signal<CollectionState<T>>({ collection: [], totalCount: 0, totalPages: 0, page: 0 });
  readonly isLoading = signal(false);
  readonly hasFailed = signal(false);

  readonly items = computed(() => this.state().collection);
  readonly hasMore = computed(() => this.state().page < this.state().totalPages);
  /** Only an answer can say that there is nothing. */
  readonly isEmpty = computed(() => this.state().page > 0 && this.items().length === 0);

  constructor(loadPage: LoadPage<T>) {
    this.loadPage = loadPage;
  }

  reload(): Promise<void> {
    return this.load(1);
  }

  async loadMore(): Promise<void> {
    if (!this.isLoading() && this.hasMore()) await this.load(this.state().page + 1);
  }

  /** Puts a newer version of a record into its place; false when the list does not hold it. */
  update(record: T): boolean {
    if (!this.items().some(({ id }) => id === record.id)) return false;
    this.state.update((state) => ({ ...state, collection: merge(state.collection, [record]) }));
    return true;
  }

  private async load(page: number): Promise<void> {
    const request = ++this.request;
    this.isLoading.set(true);
    const answer = await this.loadPage(page).catch(() => UNANSWERED_LIST);
    if (request !== this.request) return;

    this.isLoading.set(false);
    this.hasFailed.set(answer === UNANSWERED_LIST);
    if (answer === UNANSWERED_LIST) return;

    const { collection, totalCount, totalPages } = answer;
    const joined = page === 1 ? collection : merge(this.items(), collection);
    this.state.set({ collection: joined, totalCount, totalPages, page });
  }
}

function merge<T extends { id: number }>(old: T[], fresh: T[]): T[] {
  const byId = new Map([...old, ...fresh].map((record) => [record.id, record]));
  return [...byId.values()];
}
