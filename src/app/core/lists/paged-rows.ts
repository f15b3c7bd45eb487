import { computed, signal } from '@angular/core';
import { asReading, type Reading, reshaped } from '@app/core/records/reading';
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
 * The state of a list that comes page by page. The first page replaces the rows, later ones follow them. A failed
 * load keeps the rows and can be tried again; an answer that a newer load has overtaken is dropped. Rows of the
 * phone's copy give way to the server's as soon as these come.
 */
export class PagedRows<T> {
  private readonly loadPage: LoadPage<T>;
  /** The number of the latest load. */
  protected request = 0;
  /** Rows have gone or changed places since the last page came, and the next one may begin later. */
  protected haveRowsMoved = false;
  protected askedPage = 0;
  /** The rows are those of a former search, which must not pass for what is wanted now. */
  answersFormer = false;

  readonly state = signal<CollectionState<T>>(nothingLoaded());
  readonly isLoading = signal(false);
  /** 0 after an answer. */
  readonly failedPage = signal(0);
  /** The rows are what the phone has, for the server gave none. */
  readonly showsStoredCopy = signal(false);
  /** How often a first page has come and taken the place of all rows. */
  readonly firstPages = signal(0);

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
    this.haveRowsMoved = false;
    this.answersFormer = false;
    this.isLoading.set(false);
    this.showsStoredCopy.set(false);
    this.state.set(nothingLoaded());
  }

  reload(): Promise<void> {
    return this.load(1);
  }

  /** As `reload`, but the agent doesn't lose their place where the rows can be told apart. */
  refresh(): Promise<void> {
    return this.reload();
  }

  /** To be told before the list loads by another search or filter: if that fails, the rows of the former one go. */
  expectOthers(): void {
    this.answersFormer = true;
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

  protected async read(page: number): Promise<Reading<Page<T>>> {
    return reshaped(asReading(await this.loadPage(page)), pageOf);
  }

  protected join(rows: readonly T[], next: readonly T[]): T[] {
    return [...rows, ...next];
  }

  /** The page as it is by now, if that is known better than by the server's answer. */
  protected upToDate(rows: readonly T[]): readonly T[] {
    return rows;
  }

  /** A first page that is on its way doesn't know what has just been made, and would take it off the list. */
  protected async askAgain(): Promise<void> {
    if (this.isLoading() && this.askedPage === 1) await this.reload();
  }

  /** What follows the rows that are shown, by the page that comes next; nothing when that can't be told. */
  protected following(next: Page<T>, _page: number, _isCopy: boolean): Promise<Page<T> | undefined> {
    return Promise.resolve(next);
  }

  protected beginLoad(page: number): void {
    this.askedPage = page;
    this.isLoading.set(true);
  }

  private async load(wanted: number): Promise<void> {
    // The next page of another search does not follow these rows.
    const page = this.answersFormer ? 1 : wanted;
    const request = ++this.request;
    this.beginLoad(page);
    const { value, isCopy, later } = asReading(await this.readNext(page).catch(reported));
    if (request !== this.request) return;

    this.isLoading.set(false);
    if (!value && this.answersFormer) this.clear();
    this.failedPage.set(value ? 0 : page);
    if (!value) return;

    this.show(value, page);
    this.showsStoredCopy.update((shown) => isCopy || (shown && page > 1));
    if (later) void this.replaceBy(later, page, request);
  }

  private async readNext(page: number): Promise<Reading<Page<T>>> {
    const reading = await this.read(page);
    if (page === 1) return reading;
    // While the server may still answer, rows that it gave are not followed by others.
    const isWaitedFor = !!reading.later && !this.showsStoredCopy();
    const { value, isCopy, later } = isWaitedFor ? { value: await reading.later, isCopy: false } : reading;
    return { value: value && (await this.following(value, page, isCopy)), isCopy, later };
  }

  private async replaceBy(later: Promise<Page<T> | undefined>, page: number, request: number): Promise<void> {
    const received = await later.catch(reported);
    if (!received || request !== this.request) return;
    // The rows above are the copy's as well.
    if (page > 1) return this.refresh();
    this.show(received, page);
    this.failedPage.set(0);
    this.showsStoredCopy.set(false);
  }

  private show({ rows, totalCount, totalPages }: Page<T>, page: number): void {
    const latest = this.upToDate(rows);
    const collection = page === 1 ? [...latest] : this.join(this.items(), latest);
    this.haveRowsMoved = false;
    this.answersFormer = false;
    if (page === 1) this.firstPages.update((count) => count + 1);
    this.state.set({ collection, totalCount, totalPages, page });
  }
}

const nothingLoaded = () => ({ collection: [], totalCount: 0, totalPages: 0, page: 0 });

/** To the agent an error in a loader is a failed load. We hear of it as of one that nobody has caught. */
export const reported = (error: unknown): undefined => void reportError(error);
