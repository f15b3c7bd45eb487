import type { EntityManager, EntityMetadata, ObjectLiteral } from 'typeorm';

export type EntityClass<E> = new () => E;
type ColumnMetadata = EntityMetadata['columns'][number];

/**
 * The server may send a record without a value that its table demands. Such a record is left out and reported; the
 * older row stays, since an older copy is better than none.
 */
export function storableRecords(
  { dataSource }: EntityManager,
  entity: EntityClass<unknown>,
  records: readonly object[],
): ObjectLiteral[] {
  const { tableName, columns } = dataSource.getMetadata(entity);
  return records.filter((record: ObjectLiteral) => {
    const obstacle = columns.find((column) => !canHold(column, record[column.propertyName]));
    if (obstacle) {
      dataSource.logger.log('warn', `${tableName} can't hold a record for its ${obstacle.propertyName}`);
    }
    return !obstacle;
  });
}

function canHold(column: ColumnMetadata, value: unknown): boolean {
  if (value == null) {
    const hasSubstitute = column.default !== undefined || column.transformer !== undefined;
    return column.isNullable || column.isGenerated || hasSubstitute;
  }
  if (column.enum) return column.enum.includes(value as string);
  return column.type === 'simple-json' || typeof value !== 'object';
}
