/** For the framework's own pieces, which take icons by name only: an icon that is drawn in the text's colour. */
export function iconAddress(svg: string): string {
  return `data:image/svg+xml;utf8,${svg.replace(/ fill="[^"]*"/g, '').replace(/"/g, "'")}`;
}
