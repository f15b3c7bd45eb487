import type { SqliteValue } from '@device/sqlite/device-sqlite';
import { type DeepPartial, type EntityManager, type EntityMetadata, In, type ObjectLiteral } from 'typeorm';

type ColumnMetadata = EntityMetadata['columns'][number];
type EntityClass<E> = new () => E;
type Conflict<E> = { updates: (keyof E & string)[] };

/** Few enough values for one statement that neither the bridge to the engine nor the page stalls over it. */
const VALUES_PER_STATEMENT = 5000;

/**
 * Adds the records that the table can hold, in a few prepared statements. A row whose key is taken stays as it
 * is, save for the columns that `conflict` names.
 */
export async function insertRows<E extends ObjectLiteral>(
  manager: EntityManager,
  entity: EntityClass<E>,
  records: readonly object[],
  conflict?: Conflict<E>,
): Promise<void> {
  const { tableName, columns, primaryColumns } = manager.dataSource.getMetadata(entity);
  const written = columns.filter((column) => !column.isGenerated);
  const names = (some: ColumnMetadata[]) => some.map(({ databaseName }) => `"${databaseName}"`).join(', ');
  const marks = `(${written.map(() => '?').join(', ')})`;
  const action = conflict
    ? `(${names(primaryColumns)}) DO UPDATE SET ${conflict.updates.map((name) => `"${name}" = excluded."${name}"`).join(', ')}`
    : 'DO NOTHING';
  const valueOf = (record: ObjectLiteral, column: ColumnMetadata) =>
    manager.dataSource.driver.preparePersistentValue(
      record[column.propertyName] ?? column.default ?? null,
      column,
    ) as SqliteValue;

  const rows = storableRecords(manager, entity, records);
  const size = Math.floor(VALUES_PER_STATEMENT / written.length);
  for (let start = 0; start < rows.length; start += size) {
    const chunk = rows.slice(start, start + size);
    await manager.query(
      `INSERT INTO "${tableName}" (${names(written)}) VALUES ${chunk.map(() => marks).join(', ')} ON CONFLICT ${action}`,
      chunk.flatMap((record) => written.map((column) => valueOf(record, column))),
    );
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
  const numbers = rows.map((record) => record[number] as unknown);
  await manager.delete(entity, { [number]: In(numbers) });
  await insertRows(manager, entity, rows);
}

/** Adds what belongs to an owner; with `replace` it becomes all that the owner has. */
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

/** Adds the records; of a stored one only the values change that the record has. */
export async function updateRows<E extends ObjectLiteral>(
  manager: EntityManager,
  entity: EntityClass<E>,
  records: readonly object[],
): Promise<void> {
  await manager.save(entity, storableRecords(manager, entity, records) as DeepPartial<E>[]);
}

/**
 * The server may send a record without a value that its table demands. It is left out and reported, and a row
 * that stands for it stays: an older copy serves the agent better than none.
 */
export function storableRecords(
  { dataSource }: EntityManager,
  entity: EntityClass<unknown>,
  records: readonly object[],
): ObjectLiteral[] {
  const { tableName, columns } = dataSource.getMetadata(entity);
  return records.filter((record: ObjectLiteral) => {
    const obstacle = columns.find((column) => !canHold(column, record[column.propertyName]));
    if (obstacle)
      dataSource.logger.log('warn', `${tableName} can't hold a record for its ${obstacle.propertyName}`);
    return !obstacle;
  });
}

function canHold(column: ColumnMetadata, value: unknown): boolean {
  if (value == null) return column.isNullable || column.isGenerated || column.default !== undefined;
  if (column.enum) return column.enum.includes(value as string);
  return column.type === 'simple-json' || typeof value !== 'object';
}
