import { insertRows, replaceRows, updateRows } from '@app/core/database/rows';
import type { SqlService } from '@app/core/database/sql.service';
import {
  type EntityManager,
  type FindManyOptions,
  type FindOptionsOrder,
  type FindOptionsWhere,
  In,
  type ObjectLiteral,
} from 'typeorm';

/** A table whose records are found by a number that is not the table's key. */
export class NumberedTable<E extends ObjectLiteral> {
  constructor(
    private readonly sql: SqlService,
    private readonly entity: new () => E,
    private readonly number: keyof E & string,
    private readonly usualOrder: FindOptionsOrder<E>,
  ) {}

  getWithCount(options: FindManyOptions<E> = { order: this.usualOrder }): Promise<[E[], number]> {
    return this.sql.db.getRepository(this.entity).findAndCount(options);
  }

  async get(number: number): Promise<E | undefined> {
    return (await this.sql.db.getRepository(this.entity).findOneBy(this.numbered([number]))) ?? undefined;
  }

  /** Without `replace` records that are stored already stay as they are. */
  async save(records: readonly object[], replace = true): Promise<void> {
    if (records.length) await this.sql.transaction((manager) => this.put(manager, records, replace));
  }

  /** Saves within a transaction that stores other things too. */
  async put(manager: EntityManager, records: readonly object[], replace: boolean): Promise<void> {
    if (replace) return replaceRows(manager, this.entity, this.number, records);
    const numberOf = (record: ObjectLiteral) => record[this.number] as number;
    const stored = await manager.find(this.entity, {
      select: { [this.number]: true } as FindManyOptions<E>['select'],
      where: this.numbered(records.map(numberOf)),
    });
    const storedNumbers = new Set(stored.map(numberOf));
    await insertRows(
      manager,
      this.entity,
      records.filter((record) => !storedNumbers.has(numberOf(record))),
    );
  }

  /** Fields that a record doesn't name keep their stored value: a list tells less than a card. */
  update(records: readonly object[]): Promise<void> {
    return this.sql.transaction((manager) => updateRows(manager, this.entity, this.number, records));
  }

  remove(number: number): Promise<void> {
    return this.sql.remove(this.entity, this.numbered([number]));
  }

  private numbered(numbers: number[]): FindOptionsWhere<E> {
    return { [this.number]: In(numbers) } as FindOptionsWhere<E>;
  }
}
