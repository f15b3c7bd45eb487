/** Makes "badges-and-people" of "Badges and people". */
export function readableId(name: string): string {
  return name
    .toLowerCase()
    .split(/[^\p{L}\d]+/u)
    .filter(Boolean)
    .join('-');
}
