import { computed, signal } from '@angular/core';
import { asReading, type Reading, reshaped, serversAnswer } from '@app/core/records/reading';
import { type ListAnswer, type Page, pageOf } from './list-answer';

export interface CollectionState<T> {
  collection: T[];
  totalCount: number;
  totalPages: number;
  /** The last page that is in the collection; 0 before the first. */
  page: number;
}

export type LoadPage<T> = (page: number) => Promise<ListAnswer<T>>;

/**
 * The state of a list that comes page by page. The first page replaces the rows, later pages follow them. A failed load
 * keeps the rows and can be tried again; an answer that a newer load has overtaken is dropped. The server's rows
 * replace those of the phone's copy.
 */
export class PagedRows<T> {
  private readonly loadPage: LoadPage<T>;
  /** The number of the latest load. */
  protected request = 0;
  /** Rows have left or moved since the last page came, so the next page may begin with other rows. */
  protected haveRowsMoved = false;
  protected askedPage = 0;
  private readonly by: () => unknown;
  /** The search, filters and order by which the rows were loaded; nothing before the first ones. */
  private loadedBy?: string;

  readonly state = signal<CollectionState<T>>(nothingLoaded());
  readonly isLoading = signal(false);
  /** The page whose load failed; 0 when none did. */
  readonly failedPage = signal(0);
  /** The rows are the phone's copy. */
  readonly showsStoredCopy = signal(false);
  private readonly isCopyWider = signal(false);
  /** The rows are the phone's copy, which holds more than the list's search and filters would let through. */
  readonly showsWiderCopy = computed(() => this.showsStoredCopy() && this.isCopyWider());
  /** How often a first page has replaced all rows. */
  readonly firstPages = signal(0);

  readonly items = computed(() => this.state().collection);
  readonly hasMore = computed(() => this.state().page < this.state().totalPages);
  readonly hasFailed = computed(() => this.failedPage() > 0);
  /** Only a loaded page can say that there are no rows. */
  readonly isEmpty = computed(() => this.state().page > 0 && this.items().length === 0);

  /** @param by what the loader also asks for besides the page: a search, filters, an order. */
  constructor(loadPage: LoadPage<T>, by: () => unknown = () => undefined) {
    this.loadPage = loadPage;
    this.by = by;
  }

  /** The rows belong to an earlier search, filter or order. */
  get answersFormer(): boolean {
    return this.loadedBy !== undefined && this.loadedBy !== JSON.stringify([this.by()]);
  }

  /** As it was before the first load; an answer that is still on its way is dropped. */
  clear(): void {
    this.request++;
    this.haveRowsMoved = false;
    this.loadedBy = undefined;
    this.isLoading.set(false);
    this.showsStoredCopy.set(false);
    this.state.set(nothingLoaded());
  }

  reload(): Promise<void> {
    return this.load(1);
  }

  /** Like `reload`, but `PagedList` leaves the agent at their place in the list. */
  refresh(): Promise<void> {
    return this.reload();
  }

  /** After a failure it loads the missing page again, so that no page is left out. */
  async loadMore(): Promise<void> {
    if (this.isLoading()) return;
    if (this.hasFailed()) await this.retry();
    else if (this.hasMore()) await this.load(this.state().page + 1);
  }

  /** Asks for the page that could not be loaded. */
  retry(): Promise<void> {
    return this.load(this.failedPage() || 1);
  }

  protected async read(page: number): Promise<Reading<Page<T>>> {
    return reshaped(asReading(await this.loadPage(page)), pageOf);
  }

  protected join(rows: readonly T[], next: readonly T[]): T[] {
    return [...rows, ...next];
  }

  /** Brings the rows of a page up to date with changes that the server's answer doesn't know. */
  protected upToDate(rows: readonly T[]): readonly T[] {
    return rows;
  }

  /** Returns the rows that follow those on the screen, or nothing when they can't be found out. */
  protected following(next: Page<T>, _page: number, _isCopy: boolean): Promise<Page<T> | undefined> {
    return Promise.resolve(next);
  }

  protected beginLoad(page: number): void {
    this.askedPage = page;
    this.isLoading.set(true);
  }

  private async load(wanted: number): Promise<void> {
    const by = JSON.stringify([this.by()]);
    // The next page of another search doesn't follow these rows.
    const page = this.answersFormer ? 1 : wanted;
    const request = ++this.request;
    this.beginLoad(page);
    const { value, isCopy, isWider, later } = asReading(await this.readNext(page).catch(reported));
    if (request !== this.request) return;

    this.isLoading.set(false);
    // Nor do these rows stand for it when it fails.
    if (!value && this.answersFormer) this.clear();
    this.failedPage.set(value ? 0 : page);
    if (!value) return;

    this.loadedBy = by;
    this.show(value, page);
    this.showsStoredCopy.update((shown) => isCopy || (shown && page > 1));
    if (isCopy) this.isCopyWider.set(!!isWider);
    if (later) void this.replaceBy(later, page, request);
  }

  private async readNext(page: number): Promise<Reading<Page<T>>> {
    const reading = await this.read(page);
    if (page === 1) return reading;
    // Rows that the server would leave out don't follow its rows, nor does the copy while the server may still answer.
    const isUnfit = (reading.isWider || !!reading.later) && !this.showsStoredCopy();
    const next = isUnfit ? { value: await serversAnswer(reading), isCopy: false } : reading;
    return { ...next, value: next.value && (await this.following(next.value, page, next.isCopy)) };
  }

  private async replaceBy(later: Promise<Page<T> | undefined>, page: number, request: number): Promise<void> {
    const received = await later.catch(reported);
    if (!received || request !== this.request) return;
    // The pages above are the phone's copy too, so all are loaded again.
    if (page > 1) return this.refresh();
    this.show(received, page);
    this.failedPage.set(0);
    this.showsStoredCopy.set(false);
  }

  private show({ rows, totalCount, totalPages }: Page<T>, page: number): void {
    const latest = this.upToDate(rows);
    const collection = page === 1 ? [...latest] : this.join(this.items(), latest);
    this.haveRowsMoved = false;
    if (page === 1) this.firstPages.update((count) => count + 1);
    this.state.set({ collection, totalCount, totalPages, page });
  }
}

const nothingLoaded = () => ({ collection: [], totalCount: 0, totalPages: 0, page: 0 });

/** An error in a loader is a failed load for the agent, and is reported like any uncaught error. */
export const reported = (error: unknown): undefined => void reportError(error);
