import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RecordChanges, type RecordKind } from '@app/core/records/record-changes';
import { serversAnswer } from '@app/core/records/reading';
import type { Page } from './list-answer';
import { type CollectionState, type LoadPage, PagedRows, reported } from './paged-rows';
import { refreshedRows } from './refreshed-rows';

interface ListOptions<T> {
  /** Keeps the rows up to date with what is changed anywhere on the phone, as long as their owner lives. */
  kind?: RecordKind;
  /** A changed record that the agent may no longer see leaves the list. */
  isVisible?: (record: T) => boolean;
  /** What a changed record makes of its row, which may tell more of some things. */
  renew?: (row: T, changed: T) => T;
}

/** A paged list of records, whose pages join by `id`: a record that moved while the agent read stands in it once. */
export class PagedList<T extends { id: number }> extends PagedRows<T> {
  private readonly isVisible: (record: T) => boolean;
  private readonly renew: (row: T, changed: T) => T;
  /** What was changed or removed while a page was on its way. */
  private changedMeanwhile = new Map<number, T | undefined>();

  /** With a `kind` it is made where its owner's dependencies are injected. */
  constructor(loadPage: LoadPage<T>, { kind, isVisible = () => true, renew = merged }: ListOptions<T> = {}) {
    super(loadPage);
    this.isVisible = isVisible;
    this.renew = renew;
    if (!kind) return;
    inject(RecordChanges)
      .of(kind)
      .pipe(takeUntilDestroyed())
      .subscribe(({ id, record }) => this.follow(id, record as T | undefined));
  }

  /** Looks for news while the agent stays where they are in the list. A failure leaves the rows as they are. */
  override async refresh(): Promise<void> {
    const shown = this.state();
    const isCopy = this.showsStoredCopy();
    const isBegunAnew = this.isLoading() && this.askedPage === 1;
    if (shown.page < (isCopy ? 2 : 1) || this.hasFailed() || isBegunAnew) return this.reload();

    // Another page would end the search for what takes the copy's place.
    if (isCopy) this.beginLoad(shown.page);
    else this.changedMeanwhile = new Map();
    // That the first rows of a copy are the server's too says nothing of the others.
    const isLatest = await this.loadAgain(isCopy ? { ...shown, totalCount: Number.NaN } : shown);
    if (!isLatest || !isCopy) return;
    this.showsStoredCopy.set(false);
    this.firstPages.update((count) => count + 1);
  }

  /** Puts a newer version of a record into its place; false when the list does not hold it. */
  update(record: T): boolean {
    this.changedMeanwhile.set(record.id, record);
    if (!this.items().some(({ id }) => id === record.id)) return false;
    this.state.update((state) => ({
      ...state,
      collection: state.collection.map((row) => (row.id === record.id ? this.renew(row, record) : row)),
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
    void this.askAgain();
  }

  /** For lists whose order puts new records at the end, also while that is not loaded yet. */
  addLast(record: T): void {
    this.state.update((state) => ({
      ...state,
      collection: this.join(state.collection, [record]),
      totalCount: state.totalCount + 1,
    }));
    void this.askAgain();
  }

  remove(removedId: number): void {
    this.changedMeanwhile.set(removedId, undefined);
    this.takeOut(({ id }) => id === removedId);
  }

  protected override join(rows: readonly T[], next: readonly T[]): T[] {
    const byId = new Map([...rows, ...next].map((record) => [record.id, record]));
    return [...byId.values()];
  }

  /** The copy has an order of its own, in which rows that the server has not given yet may stand further up. */
  protected override async copyBelowServerRows(page: number, copy: Page<T>): Promise<Page<T>> {
    const pages: (Page<T> | undefined)[] = [copy];
    for (let earlier = page - 1; earlier > 0; earlier--) pages.unshift((await this.read(earlier)).value);
    const shown = new Set(this.items().map(({ id }) => id));
    const rows = pages.flatMap((one) => one?.rows ?? []);
    return { ...copy, rows: rows.filter(({ id }) => !shown.has(id)) };
  }

  protected override beginLoad(page: number): void {
    this.changedMeanwhile = new Map();
    super.beginLoad(page);
  }

  /** A row that is still the same is not drawn anew. */
  protected override upToDate(rows: readonly T[]): readonly T[] {
    const shown = new Map(this.items().map((row) => [row.id, row]));
    return rows.flatMap((row) => {
      const known = shown.get(row.id);
      if (!this.changedMeanwhile.has(row.id)) return [known && isSame(known, row) ? known : row];
      const changed = this.changedMeanwhile.get(row.id);
      return changed ? [this.renew(row, changed)] : [];
    });
  }

  /** Answers whether the server gave all the pages. */
  private async loadAgain(shown: CollectionState<T>): Promise<boolean> {
    const request = ++this.request;
    const load = async (page: number) => serversAnswer(await this.read(page));
    const latest = await refreshedRows(shown, load).catch(reported);
    if (request !== this.request) return false;
    this.isLoading.set(false);
    if (latest) this.state.set({ ...latest, collection: [...this.upToDate(latest.collection)] });
    return !!latest;
  }

  private follow(id: number, record: T | undefined): void {
    const visible = record && this.isVisible(record) ? record : undefined;
    if (visible) this.update(visible);
    else this.remove(id);
  }
}

const merged = <T>(row: T, changed: T): T => ({ ...row, ...changed });

const isSame = (a: unknown, b: unknown): boolean => a === b || JSON.stringify(a) === JSON.stringify(b);
