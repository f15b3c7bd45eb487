import { getMetadataArgsStorage } from 'typeorm';

/** Takes from a record only the fields that its table has. */
export function toEntity<E extends object>(entity: new () => E, record: { [Key in keyof E]?: E[Key] }): E {
  const row = new entity();
  for (const { propertyName } of getMetadataArgsStorage().filterColumns(entity)) {
    const key = propertyName as keyof E;
    row[key] = record[key] as E[keyof E];
  }
  return row;
}
