import type { Fields } from './values';

/** Reads bracket notation: `a[]=1&a[]=2` is a list, `a[b]=1` a map, to any depth. "null" means no value. */
export function parseQuery(search: URLSearchParams): Fields {
  const query = emptyFields();
  for (const [name, value] of search) {
    if (value !== 'null') put(query, name.replaceAll(']', '').split('['), value);
  }
  return query;
}

/** An object without a prototype, so that no name from a client can change one. */
const emptyFields = (): Fields => Object.create(null) as Fields;

function put(target: Fields, [name, next, ...rest]: string[], value: string): void {
  if (next === undefined) {
    target[name] = value;
  } else if (next === '') {
    const values = target[name];
    target[name] = Array.isArray(values) ? [...(values as string[]), value] : [value];
  } else {
    if (typeof target[name] !== 'object') target[name] = emptyFields();
    put(target[name] as Fields, [next, ...rest], value);
  }
}
