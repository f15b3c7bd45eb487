let last = 0;

/** An id that no other element has, for labels and errors to refer to their field. */
export function elementId(): string {
  return `lib-${++last}`;
}
