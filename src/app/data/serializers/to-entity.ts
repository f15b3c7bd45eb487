import { getMetadataArgsStorage } from 'typeorm';

/** The row of a record: its values for the table's columns, and none of the other fields it may carry. */
export function toEntity<E extends object>(entity: new () => E, record: { [Key in keyof E]?: E[Key] }): E {
  const row = new entity();
  for (const { propertyName } of getMetadataArgsStorage().filterColumns(entity)) {
    const key = propertyName as keyof E;
    row[key] = record[key] as E[keyof E];
  }
  return row;
}
