import { computed, signal } from '@angular/core';
import { asReading, type Reading, reshaped, serversAnswer } from '@app/core/records/reading';
import { type ListAnswer, type Page, pageOf } from './list-answer';

export interface LoadedPages<T> {
  collection: T[];
  totalCount: number;
  totalPages: number;
  /** The last page that is in the collection; 0 before the first. */
  page: number;
}

export interface CollectionState<T> extends LoadedPages<T> {
  /** Some of the rows are the phone's copy. */
  isCopy: boolean;
  /**
   * The search, filters and order that the rows answer. Missing before the first rows, and for a copy that holds more
   * than was asked for.
   */
  by?: string;
}

export type LoadPage<T> = (page: number) => Promise<ListAnswer<T>>;

/**
 * Loads a list page by page. Pages of the app use `PagedList`, and so do pickers of plain records; those whose rows may
 * come all at once use `PickerRows`. The rows come in this order:
 *
 * 1. A first page replaces all rows, later pages follow them. A failed load keeps the rows and can be tried again; an
 *    answer that a newer load has overtaken is dropped.
 * 2. While the server is slow or away, the phone's copy stands in. The server's answer replaces it.
 * 3. A `PagedList` then follows each change made in the app. No answer that is older than a change undoes it.
 * 4. `rowsInPortions` draws what is there a few rows at a time. When the agent comes near the end, it draws on, and once
 *    all is drawn, the next page is loaded.
 */
export class PagedRows<T> {
  /** The number of the latest load. */
  protected request = 0;
  /** The page that is being loaded; 0 when none is. */
  protected readonly askedPage = signal(0);

  readonly state = signal<CollectionState<T>>(NOTHING_LOADED);
  /** The page whose load failed; 0 when none did. */
  readonly failedPage = signal(0);

  readonly items = computed(() => this.state().collection);
  readonly hasMore = computed(() => this.state().page < this.state().totalPages);
  readonly isLoading = computed(() => this.askedPage() > 0);
  readonly hasFailed = computed(() => this.failedPage() > 0);
  /** Only a loaded page can say that there are no rows. */
  readonly isEmpty = computed(() => this.state().page > 0 && this.items().length === 0);
  readonly showsStoredCopy = computed(() => this.state().isCopy);
  /** The copy knows neither search nor filters, so it holds more than was asked for. */
  readonly showsWiderCopy = computed(() => this.state().isCopy && this.state().by === undefined);
  /** The rows, while more can be asked for: `app-near-end` waits for the agent there. */
  readonly openEnd = computed(() =>
    this.hasMore() && !this.isLoading() && !this.hasFailed() ? this.items() : undefined,
  );

  /** @param by what the loader also asks for besides the page: a search, filters, an order. */
  constructor(
    private readonly loadPage: LoadPage<T>,
    private readonly by: () => unknown = () => undefined,
  ) {}

  /** The rows belong to an earlier search, filter or order. */
  get answersFormer(): boolean {
    return !this.answers(this.wantedBy);
  }

  protected get wantedBy(): string {
    return JSON.stringify([this.by()]);
  }

  /** As it was before the first load; an answer that is still on its way is dropped. */
  clear(): void {
    this.request++;
    this.askedPage.set(0);
    this.state.set(NOTHING_LOADED);
  }

  /** Each load returns whether the server has answered it. */
  reload(): Promise<boolean> {
    return this.load(1);
  }

  /** Like `reload`, but `PagedList` leaves the agent at their place in the list. */
  refresh(): Promise<boolean> {
    return this.reload();
  }

  /** After a failure it loads the missing page again, so that no page is left out. */
  async loadMore(): Promise<void> {
    if (this.isLoading()) return;
    if (this.hasFailed()) await this.retry();
    else if (this.hasMore()) await this.load(this.state().page + 1);
  }

  /** Asks for the page that could not be loaded. */
  retry(): Promise<boolean> {
    return this.load(this.failedPage() || 1);
  }

  protected async read(page: number): Promise<Reading<Page<T>>> {
    return reshaped(asReading(await this.loadPage(page)), pageOf);
  }

  /** Reads the page that follows the rows on the screen. */
  protected async readNext(page: number): Promise<Reading<Page<T>>> {
    const reading = await this.read(page);
    // Below the server's rows the copy may stand only offline, and only when it holds what was asked for.
    const isUnfit = !this.state().isCopy && (reading.isWider || !!reading.later);
    return isUnfit ? { value: await serversAnswer(reading), isCopy: false } : reading;
  }

  /** The rows on the screen with those of a page, or only the latter when it is the first. */
  protected joined(rows: readonly T[], page: number): T[] {
    return page === 1 ? [...rows] : [...this.state().collection, ...rows];
  }

  protected beginLoad(page: number): number {
    this.askedPage.set(page);
    return ++this.request;
  }

  private async load(wanted: number): Promise<boolean> {
    const by = this.wantedBy;
    const areOthers = !this.answers(by);
    // The next page of another search doesn't follow these rows.
    const page = areOthers ? 1 : wanted;
    const request = this.beginLoad(page);
    const reading = page === 1 ? this.read(1) : this.readNext(page);
    const { value, isCopy, isWider, later } = asReading(await reading.catch(reported));
    if (request !== this.request) return false;

    this.askedPage.set(0);
    // Nor do these rows stand for it when it fails.
    if (!value && areOthers) this.clear();
    this.failedPage.set(value ? 0 : page);
    if (!value) return false;

    const followsCopy = page > 1 && this.state().isCopy;
    this.show(value, page, { isCopy, by: isWider ? undefined : by });
    // The server answers again, but the pages above are still the phone's copy.
    if (followsCopy && !isCopy) return this.refresh();
    void later?.catch(reported).then((received) => {
      if (!received || request !== this.request) return;
      // The pages above are the phone's copy too, so all are loaded again.
      if (page > 1) void this.refresh();
      else this.show(received, page, { isCopy: false, by });
    });
    return !isCopy;
  }

  private answers(by: string): boolean {
    return (this.state().by ?? by) === by;
  }

  private show(
    { rows, totalCount, totalPages }: Page<T>,
    page: number,
    source: Pick<CollectionState<T>, 'isCopy' | 'by'>,
  ): void {
    const { isCopy, by } = page === 1 ? source : this.state();
    const collection = this.joined(rows, page);
    this.state.set({ collection, totalCount, totalPages, page, isCopy: isCopy || source.isCopy, by });
  }
}

const NOTHING_LOADED = { collection: [], totalCount: 0, totalPages: 0, page: 0, isCopy: false };

/** An error in a loader is a failed load for the agent, and is reported like any uncaught error. */
export const reported = (error: unknown): undefined => void reportError(error);
