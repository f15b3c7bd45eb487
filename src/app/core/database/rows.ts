import {
  type EntityManager,
  type FindOptionsWhere,
  In,
  type ObjectLiteral,
  type QueryDeepPartialEntity,
} from 'typeorm';
import { type EntityClass, storableRecords } from './storable-records';

/** More values in one statement would stall the page. */
const VALUES_PER_STATEMENT = 5000;

/**
 * Adds the records that the table can hold. A row whose key is taken stays as it is, or takes over the columns
 * of `updates`.
 */
export async function insertRows<E extends ObjectLiteral>(
  manager: EntityManager,
  entity: EntityClass<E>,
  records: readonly object[],
  updates: (keyof E & string)[] = [],
): Promise<void> {
  const { columns, primaryColumns } = manager.dataSource.getMetadata(entity);
  const keys = primaryColumns.map(({ databaseName }) => databaseName);
  const rows = storableRecords(manager, entity, records) as QueryDeepPartialEntity<E>[];
  const size = Math.floor(VALUES_PER_STATEMENT / columns.length);
  for (let start = 0; start < rows.length; start += size) {
    const insert = manager
      .createQueryBuilder()
      .insert()
      .into(entity)
      .values(rows.slice(start, start + size))
      .updateEntity(false);
    await (updates.length ? insert.orUpdate(updates, keys) : insert.orIgnore()).execute();
  }
}

/** Puts the records in the place of the rows with the same number, whatever else their keys are. */
export async function replaceRows<E extends ObjectLiteral>(
  manager: EntityManager,
  entity: EntityClass<E>,
  number: keyof E & string,
  records: readonly object[],
): Promise<void> {
  const rows = storableRecords(manager, entity, records);
  if (!rows.length) return;
  await manager.delete(entity, { [number]: In(rows.map((record) => record[number] as unknown)) });
  await insertRows(manager, entity, rows);
}

/** Adds rows that belong to an owner. With `replace` the owner's other rows are deleted. */
export async function saveOwnedRows<E extends ObjectLiteral>(
  manager: EntityManager,
  entity: EntityClass<E>,
  owner: Partial<E>,
  records: readonly object[],
  replace = true,
): Promise<void> {
  if (replace) await manager.delete(entity, owner);
  await insertRows(
    manager,
    entity,
    records.map((record) => ({ ...record, ...owner })),
  );
}

/** Replaces the rows with the same number. Columns that a record doesn't name keep their stored value. */
export async function updateRows<E extends ObjectLiteral>(
  manager: EntityManager,
  entity: EntityClass<E>,
  number: keyof E & string,
  records: readonly object[],
): Promise<void> {
  const numberOf = (record: ObjectLiteral) => record[number] as E[keyof E & string];
  const where = { [number]: In(records.map(numberOf)) } as FindOptionsWhere<E>;
  const stored = new Map((await manager.findBy(entity, where)).map((row) => [row[number], row]));
  const merged = records.map((record) => ({
    ...stored.get(numberOf(record)),
    ...Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)),
  }));
  await replaceRows(manager, entity, number, merged);
}
