import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RecordChanges, type RecordKind } from '@app/core/records/record-changes';
import { serversAnswer } from '@app/core/records/reading';
import type { Page } from './list-answer';
import { missedRows } from './missed-rows';
import { type CollectionState, type LoadPage, PagedRows, reported } from './paged-rows';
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
 * A paged list of records. Its pages are joined by `id`, so that a record that has moved between two loads stands in it
 * once.
 */
export class PagedList<T extends { id: number }> extends PagedRows<T> {
  private readonly isVisible: (record: T) => boolean;
  private readonly renew: (row: T, changed: T) => T;
  /** Records that were changed or removed while a page was being loaded. */
  private changedMeanwhile = new Map<number, T | undefined>();

  /** With a `kind`, make it in a field or constructor, since it injects. */
  constructor(
    loadPage: LoadPage<T>,
    { by, kind, isNarrowed, isVisible = () => true, renew = merged }: ListOptions<T> = {},
  ) {
    super(loadPage, by);
    this.isVisible = isVisible;
    this.renew = renew;
    if (!kind) return;
    inject(RecordChanges)
      .of(kind)
      .pipe(takeUntilDestroyed())
      .subscribe(({ id, record, wasLoaded }) => {
        this.follow(id, record as T | undefined);
        if (!wasLoaded && isNarrowed?.()) void this.refresh();
      });
  }

  /** Looks for news while the agent stays where they are in the list. A failure leaves the rows as they are. */
  override async refresh(): Promise<void> {
    const shown = this.state();
    const isCopy = this.showsStoredCopy();
    const isBegunAnew = this.isLoading() && this.askedPage === 1;
    const beginsAnew = isBegunAnew || this.answersFormer;
    if (shown.page < (isCopy ? 2 : 1) || this.hasFailed() || beginsAnew) return this.reload();

    // The load of another page would cancel this one.
    if (isCopy) this.beginLoad(shown.page);
    else this.forgetChanges();
    // A copy may begin with the server's rows and go on with others, so all pages are compared.
    const isLatest = await this.loadAgain(isCopy ? { ...shown, totalCount: Number.NaN } : shown);
    if (!isLatest || !isCopy) return;
    this.showsStoredCopy.set(false);
    this.firstPages.update((count) => count + 1);
  }

  /** Puts a newer version of a record into its place; false when the list does not hold it. */
  update(record: T): boolean {
    const known = this.items().find(({ id }) => id === record.id);
    const latest = known && this.renew(known, record);
    // Opening a card changes nothing, so no page needs to be loaded twice.
    const isUnchanged = latest && !this.isLoading() && tellsTheSame(known, latest);
    if (!isUnchanged) this.changedMeanwhile.set(record.id, record);
    if (!latest) return false;
    this.state.update((state) => ({
      ...state,
      collection: state.collection.map((row) => (row === known ? latest : row)),
    }));
    return true;
  }

  /** A record that has just been made stands first. */
  add(record: T): void {
    this.state.update((state) => ({
      ...state,
      collection: this.join([record], state.collection),
      totalCount: state.totalCount + 1,
    }));
    void this.loadWithNewRecord();
  }

  /** For lists whose new records stand last, even when the last page is not loaded yet. */
  addLast(record: T): void {
    this.state.update((state) => ({
      ...state,
      collection: this.join(state.collection, [record]),
      totalCount: state.totalCount + 1,
    }));
    void this.loadWithNewRecord();
  }

  remove(removedId: number): void {
    this.changedMeanwhile.set(removedId, undefined);
    const collection = this.items().filter(({ id }) => id !== removedId);
    if (collection.length === this.items().length) return;
    this.state.update((state) => ({ ...state, collection, totalCount: state.totalCount - 1 }));
  }

  protected override join(rows: readonly T[], next: readonly T[]): T[] {
    const byId = new Map([...rows, ...next].map((record) => [record.id, record]));
    return [...byId.values()];
  }

  /** Adds rows that moved up into earlier pages, so that whoever reaches the end has seen every match. */
  protected override async following(
    next: Page<T>,
    page: number,
    isCopy: boolean,
  ): Promise<Page<T> | undefined> {
    const shown = this.items();
    const isSeen = new Set(shown.map(({ id }) => id));
    const added = next.rows.filter(({ id }) => !isSeen.has(id));
    // The copy has its own order, so rows that the server has not sent yet may stand further up.
    const isCopyBelowServerRows = isCopy && !this.showsStoredCopy();
    const isShortAtEnd = page >= next.totalPages && shown.length + added.length < next.totalCount;
    const isThorough = isCopyBelowServerRows || isShortAtEnd;
    if (!isThorough && !this.haveRowsMoved && next.totalCount === this.state().totalCount) return next;

    const load = async (before: number) => {
      const reading = await this.read(before);
      return (isCopy ? reading.value : await serversAnswer(reading))?.rows;
    };
    const missed = await missedRows({ page, shown, load, isThorough });
    return missed && { ...next, rows: [...missed, ...(isCopyBelowServerRows ? added : next.rows)] };
  }

  protected override beginLoad(page: number): void {
    this.forgetChanges();
    super.beginLoad(page);
  }

  /** A row that is still the same keeps its object, and is not drawn again. */
  protected override upToDate(rows: readonly T[]): readonly T[] {
    const shown = new Map(this.items().map((row) => [row.id, row]));
    return rows.flatMap((row) => {
      const known = shown.get(row.id);
      if (!this.changedMeanwhile.has(row.id)) return [known && isSame(known, row) ? known : row];
      const changed = this.changedMeanwhile.get(row.id);
      return changed ? [this.renew(row, changed)] : [];
    });
  }

  /** Returns whether the server gave all the pages. */
  private async loadAgain(shown: CollectionState<T>): Promise<boolean> {
    const request = ++this.request;
    const load = async (page: number) => serversAnswer(await this.read(page));
    const latest = await refreshedRows(shown, load).catch(reported);
    if (request !== this.request) return false;
    this.isLoading.set(false);
    if (latest) this.state.set({ ...latest, collection: [...this.upToDate(latest.collection)] });
    return !!latest;
  }

  /** The page that is being loaded, or follows the phone's copy, may lack the new record and would take it off the list. */
  private async loadWithNewRecord(): Promise<void> {
    if (this.isLoading() && this.askedPage === 1) await this.reload();
    else if (this.showsStoredCopy()) await this.refresh();
  }

  /** The next load knows of these changes, but they may have moved the rows of later pages. */
  private forgetChanges(): void {
    this.haveRowsMoved ||= this.changedMeanwhile.size > 0;
    this.changedMeanwhile = new Map();
  }

  private follow(id: number, record: T | undefined): void {
    const visible = record && this.isVisible(record) ? record : undefined;
    if (visible) this.update(visible);
    else this.remove(id);
  }
}

const merged = <T>(row: T, changed: T): T => ({ ...row, ...changed });

/** A card tells more of a record than its row. */
const tellsTheSame = <T extends object>(row: T, latest: T): boolean =>
  (Object.keys(row) as (keyof T)[]).every((key) => isSame(row[key], latest[key]));

const isSame = (a: unknown, b: unknown): boolean => a === b || JSON.stringify(a) === JSON.stringify(b);
