import { PagedRows } from './paged-rows';

/** A paged list of records, whose pages join by `id`: a record that moved while the agent read stands in it once. */
export class PagedList<T extends { id: number }> extends PagedRows<T> {
  /** Puts a newer version of a record into its place; false when the list does not hold it. */
  update(record: T): boolean {
    if (!this.items().some(({ id }) => id === record.id)) return false;
    this.state.update((state) => ({ ...state, collection: this.join(state.collection, [record]) }));
    return true;
  }

  protected override join(rows: T[], next: T[]): T[] {
    const byId = new Map([...rows, ...next].map((record) => [record.id, record]));
    return [...byId.values()];
  }
}
