import { type FindOperator, Raw } from 'typeorm';

type NumberKey = 'id' | 'sequential_id' | 'sequentialId';

/** Finds the rows whose JSON object holds the number; a text with the same digits would match none. */
export const objectWith = (key: NumberKey, value: number): FindOperator<never> =>
  Raw((column) => `${column} ->> '${key}' = :value`, { value }) as FindOperator<never>;

/** Finds the rows whose JSON list has an entry with the number. */
export const listWith = (key: NumberKey, value: number): FindOperator<never> =>
  Raw(
    (column) => `EXISTS (SELECT 1 FROM json_each(${column}) WHERE json_extract(value, '$.${key}') = :value)`,
    { value },
  ) as FindOperator<never>;

/** Finds the rows whose JSON tree has an entry with the number, at any depth. */
export const treeWith = (key: NumberKey, value: number): FindOperator<never> =>
  Raw((column) => `EXISTS (SELECT 1 FROM json_tree(${column}) WHERE key = '${key}' AND atom = :value)`, {
    value,
  }) as FindOperator<never>;
