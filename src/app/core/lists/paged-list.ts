import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type RecordChange, RecordChanges, type RecordKind } from '@app/core/records/record-changes';
import { type Reading, serversAnswer } from '@app/core/records/reading';
import type { Page } from './list-answer';
import { withMissedRows } from './missed-rows';
import { type LoadPage, PagedRows, reported } from './paged-rows';
import { refreshedRows } from './refreshed-rows';

interface ListOptions<T> {
  /**
   * The search, filters and order by which the loader asks. The list then knows when its rows answer others: it begins
   * anew, and if that load fails, the earlier rows go.
   */
  by?: () => unknown;
  /** Keeps the rows up to date with every change of such a record in the app, as long as the list's owner lives. */
  kind?: RecordKind;
  /** Whether a search or filter is on. Only the server knows if a changed record still fits, so it is asked. */
  isNarrowed?: () => boolean;
  /** A changed record that the agent may no longer see leaves the list. */
  isVisible?: (record: T) => boolean;
  /** Makes the new row of the old one and the changed record. By default the record's fields replace the row's. */
  renew?: (row: T, changed: T) => T;
}

/**
 * The list of records on a page. They change while it is open, here and at the office: each stands in it once, with
 * the latest change, and whoever reaches the end has seen every match.
 */
export class PagedList<T extends { id: number }> extends PagedRows<T> {
  private readonly options: ListOptions<T>;
  /** Records that were changed or removed while a page was being loaded, whose answer may not know it. */
  private changedMeanwhile = new Map<number, T | undefined>();
  /** Rows have left or moved since the last page came, so the next page may begin with other rows. */
  private haveRowsMoved = false;
  /** The load that looks for news; 0 when none does. */
  private newsRequest = 0;

  /** With a `kind`, make it in a field or constructor, since it injects. */
  constructor(loadPage: LoadPage<T>, options: ListOptions<T> = {}) {
    super(loadPage, options.by);
    this.options = options;
    if (!options.kind) return;
    inject(RecordChanges)
      .of(options.kind)
      .pipe(takeUntilDestroyed())
      .subscribe((change) => this.follow(change));
  }

  /**
   * Looks for news while the agent stays where they are in the list. A failure leaves the rows as they are.
   *
   * @param isThorough loads all pages again. Otherwise the rows below the first page with the same records as before are
   *   kept, though what they show may have changed.
   */
  override async refresh({ isThorough = false } = {}): Promise<boolean> {
    const shown = this.state();
    const beginsAnew = this.askedPage() === 1 || this.failedPage() === 1 || this.answersFormer;
    if (shown.page < (shown.isCopy ? 2 : 1) || beginsAnew) return this.reload();

    const by = this.wantedBy;
    // The next page has to wait, since its load would cancel this one.
    const request = this.beginLoad(this.hasMore() ? shown.page + 1 : 0);
    this.newsRequest = request;
    // A copy may begin with the server's rows and go on with others, so all pages are compared.
    const known = shown.isCopy || isThorough ? { ...shown, totalCount: Number.NaN } : shown;
    const load = async (page: number) => serversAnswer(await this.read(page));
    const latest = await refreshedRows(known, load).catch(reported);
    if (request !== this.request) return false;
    this.newsRequest = 0;
    this.askedPage.set(0);
    if (!latest) return false;
    this.failedPage.set(0);
    this.state.set({ ...latest, collection: this.upToDate(latest.collection), isCopy: false, by });
    return true;
  }

  /** Returns the row as the server has it now, or nothing when the server doesn't answer or no longer has it. */
  async loadLatest(id: number): Promise<T | undefined> {
    for (let page = 1, lastPage = 1; page <= lastPage; page++) {
      const answer = await serversAnswer(await this.read(page));
      if (!answer) return undefined;
      const latest = answer.rows.find((row) => row.id === id);
      if (latest) this.update(latest);
      if (latest) return latest;
      lastPage = answer.totalPages;
    }
    this.remove(id);
    return undefined;
  }

  /** Puts a newer version of a record into its place; false when the list does not hold it. */
  update(record: T): boolean {
    const known = this.items().find(({ id }) => id === record.id);
    const latest = known && this.renew(known, record);
    // Opening a card changes nothing, so no page needs to be loaded twice.
    const isUnchanged = latest && !this.isLoading() && tellsTheSame(known, latest);
    if (!isUnchanged) this.changedMeanwhile.set(record.id, record);
    if (latest) this.change((rows) => rows.map((row) => (row === known ? latest : row)));
    return !!latest;
  }

  /** A record that has just been made stands first. */
  add(record: T): void {
    this.change((rows) => [record, ...rows]);
    void this.loadWithNewRecord();
  }

  /** For lists whose new records stand last, even when the last page is not loaded yet. */
  addLast(record: T): void {
    this.change((rows) => [...rows, record]);
    void this.loadWithNewRecord();
  }

  remove(removedId: number): void {
    this.changedMeanwhile.set(removedId, undefined);
    const isShown = this.items().some(({ id }) => id === removedId);
    if (isShown) this.change((rows) => rows.filter(({ id }) => id !== removedId));
  }

  protected override beginLoad(page: number): number {
    // This load knows of these changes, but they may have moved the rows of later pages.
    this.haveRowsMoved ||= this.changedMeanwhile.size > 0;
    this.changedMeanwhile = new Map();
    return super.beginLoad(page);
  }

  /** Whoever reaches the end has seen every match, also when rows have moved up meanwhile. */
  protected override async readNext(page: number): Promise<Reading<Page<T>>> {
    const next = await super.readNext(page);
    const load = async (above: number) => {
      const reading = await this.read(above);
      return next.isCopy ? reading.value : serversAnswer(reading);
    };
    const above = { shown: this.state(), haveRowsMoved: this.haveRowsMoved, load };
    return { ...next, value: next.value && (await withMissedRows(next.value, next.isCopy, above)) };
  }

  protected override joined(rows: readonly T[], page: number): T[] {
    this.haveRowsMoved = false;
    return onceEach(super.joined(this.upToDate(rows), page));
  }

  /** Applies what the server's answer may not know. A row that is still the same keeps its object, and is not drawn again. */
  private upToDate(rows: readonly T[]): T[] {
    const shown = new Map(this.items().map((row) => [row.id, row]));
    return rows.flatMap((row) => {
      const known = shown.get(row.id);
      if (!this.changedMeanwhile.has(row.id)) return [known && isSame(known, row) ? known : row];
      const changed = this.changedMeanwhile.get(row.id);
      return changed ? [this.renew(row, changed)] : [];
    });
  }

  private change(changed: (rows: T[]) => T[]): void {
    this.state.update((state) => {
      const collection = onceEach(changed(state.collection));
      const totalCount = state.totalCount + collection.length - state.collection.length;
      return { ...state, collection, totalCount };
    });
  }

  private renew(row: T, changed: T): T {
    return this.options.renew?.(row, changed) ?? { ...row, ...changed };
  }

  /** What is being loaded, or follows the phone's copy, may lack the new record and would take it off the list. */
  private async loadWithNewRecord(): Promise<void> {
    if (this.askedPage() === 1) await this.reload();
    else if (this.showsStoredCopy() || this.newsRequest === this.request) await this.refresh();
  }

  private follow({ id, record, wasLoaded }: RecordChange): void {
    const { isVisible = () => true, isNarrowed } = this.options;
    const latest = record as T | undefined;
    if (latest && isVisible(latest)) this.update(latest);
    else this.remove(id);
    if (!wasLoaded && isNarrowed?.()) void this.refresh();
  }
}

const onceEach = <T extends { id: number }>(rows: readonly T[]): T[] => [
  ...new Map(rows.map((row) => [row.id, row])).values(),
];

/** A card tells more of a record than its row. */
const tellsTheSame = <T extends object>(row: T, latest: T): boolean =>
  (Object.keys(row) as (keyof T)[]).every((key) => isSame(row[key], latest[key]));

const isSame = (a: unknown, b: unknown): boolean => a === b || JSON.stringify(a) === JSON.stringify(b);
