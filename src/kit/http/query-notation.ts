type Entry = [name: string, value: string];

/** Writes parameters in the server's notation: `filters[status][]=open`. Missing and null values are left out. */
export function toQueryString(params: object): string {
  return new URLSearchParams(entriesOf(params, '')).toString();
}

function entriesOf(record: object, prefix: string): Entry[] {
  return Object.entries(record).flatMap(([key, value]: [string, unknown]): Entry[] => {
    const name = prefix ? `${prefix}[${key}]` : key;
    if (Array.isArray(value)) return value.map((item): Entry => [`${name}[]`, textOf(item)]);
    if (value instanceof Date) return [[name, value.toISOString()]];
    if (typeof value === 'object' && value !== null) return entriesOf(value, name);
    return value == null ? [] : [[name, textOf(value)]];
  });
}

function textOf(value: unknown): string {
  return typeof value === 'object' && !Array.isArray(value) ? JSON.stringify(value) : `${value as string}`;
}
