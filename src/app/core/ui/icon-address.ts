/** Makes an icon in the colour of the text for the framework's own components, which take icons by address only. */
export function iconAddress(svg: string): string {
  return `data:image/svg+xml;utf8,${svg.replace(/ fill="[^"]*"/g, '').replace(/"/g, "'")}`;
}
