/** The value that a colour of the theme has now, by its name: `TEXT_BASE_ON_LIGHT`. */
export function themeColor(name: string): string {
  return getComputedStyle(document.documentElement).getPropertyValue(`--${name}`).trim();
}
