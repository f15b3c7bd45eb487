let last = 0;

/** A unique id, by which labels and errors refer to their field. */
export function elementId(): string {
  return `lib-${++last}`;
}
