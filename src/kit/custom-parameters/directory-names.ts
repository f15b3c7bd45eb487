import type { ShownParameter } from './custom-parameter';

/** The names of stored directory values. A value without a name is shown itself. */
export function directoryNames({ value, value_names }: ShownParameter): string[] {
  const names = (value_names ?? {}) as Record<string, string | null | undefined>;
  const values = (Array.isArray(value) ? value : [value]) as (string | number | null | undefined)[];
  return values.flatMap((entry) => (entry ? [names[entry] ?? String(entry)] : []));
}
