import { computed, signal } from '@angular/core';
import { type PagedCollection, UNANSWERED_LIST } from '@app/models/paged';

export interface CollectionState<T> {
  collection: T[];
  totalCount: number;
  totalPages: number;
  /** The last page that is in the collection; 0 before the first. */
  page: number;
}

export type LoadPage<T> = (page: number) => Promise<PagedCollection<T>>;

/**
 * The state of a list that comes page by page. The first page replaces the rows, later ones follow them. A failed
 * load keeps the rows and can be tried again; an answer that a newer load has overtaken is dropped.
 */
export class PagedRows<T> {
  private readonly loadPage: LoadPage<T>;
  private request = 0;

  readonly state = signal<CollectionState<T>>(nothingLoaded());
  readonly isLoading = signal(false);
  /** 0 after an answer. */
  readonly failedPage = signal(0);

  readonly items = computed(() => this.state().collection);
  readonly hasMore = computed(() => this.state().page < this.state().totalPages);
  readonly hasFailed = computed(() => this.failedPage() > 0);
  /** Only an answer can say that there is nothing. */
  readonly isEmpty = computed(() => this.state().page > 0 && this.items().length === 0);

  constructor(loadPage: LoadPage<T>) {
    this.loadPage = loadPage;
  }

  /** As it was before the first load; an answer that is still on its way is dropped. */
  clear(): void {
    this.request++;
    this.isLoading.set(false);
    this.failedPage.set(0);
    this.state.set(nothingLoaded());
  }

  reload(): Promise<void> {
    return this.load(1);
  }

  /** The next page; after a failure the one that is missing, lest rows of two searches mix. */
  async loadMore(): Promise<void> {
    if (this.isLoading()) return;
    if (this.hasFailed()) await this.retry();
    else if (this.hasMore()) await this.load(this.state().page + 1);
  }

  /** Asks for the page that could not be loaded. */
  retry(): Promise<void> {
    return this.load(this.failedPage() || 1);
  }

  protected join(rows: T[], next: T[]): T[] {
    return [...rows, ...next];
  }

  private async load(page: number): Promise<void> {
    const request = ++this.request;
    this.isLoading.set(true);
    const answer = await this.loadPage(page).catch(() => UNANSWERED_LIST);
    if (request !== this.request) return;

    this.isLoading.set(false);
    this.failedPage.set(answer === UNANSWERED_LIST ? page : 0);
    if (answer === UNANSWERED_LIST) return;

    const { collection, totalCount, totalPages } = answer;
    const joined = page === 1 ? collection : this.join(this.items(), collection);
    this.state.set({ collection: joined, totalCount, totalPages, page });
  }
}

const nothingLoaded = () => ({ collection: [], totalCount: 0, totalPages: 0, page: 0 });
