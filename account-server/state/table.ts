import { notFound } from '../http/refusal';

/** Every record has an internal id and a number that people see; the two never coincide. */
export interface Row {
  id: number;
  number: number;
}

/** Hands out internal ids that are unique over all tables, so that an id of the wrong kind finds nothing. */
export class IdSource {
  private last = 0;

  /** Ids differ from account to account as well: phones name an agent's databases by them. */
  startAfter(id: number): void {
    this.last = id;
  }

  next(): number {
    return ++this.last;
  }
}

export class Table<T extends Row> {
  private readonly byNumber = new Map<number, T>();
  private readonly byId = new Map<number, T>();

  constructor(
    private readonly ids: IdSource,
    private lastNumber = 0,
  ) {}

  get rows(): T[] {
    return [...this.byNumber.values()];
  }

  add(record: Omit<T, 'id' | 'number'>): T {
    const row = { id: this.ids.next(), number: ++this.lastNumber, ...record } as T;
    this.byNumber.set(row.number, row);
    this.byId.set(row.id, row);
    return row;
  }

  remove(row: T): void {
    this.byNumber.delete(row.number);
    this.byId.delete(row.id);
  }

  withId(id: number | null | undefined): T | undefined {
    return id === null || id === undefined ? undefined : this.byId.get(id);
  }

  withIds(ids: number[]): T[] {
    return ids.map((id) => this.byId.get(id)).filter((row) => row !== undefined);
  }

  /** The record that a path names by its number. */
  get(number: string | number): T {
    return this.byNumber.get(Number(number)) ?? fail();
  }

  /** The record that a path names by its internal id. */
  getById(id: string | number): T {
    return this.byId.get(Number(id)) ?? fail();
  }
}

function fail(): never {
  throw notFound();
}
