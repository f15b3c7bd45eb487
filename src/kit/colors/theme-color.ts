/** The present value of a colour of the theme, for example `TEXT_BASE_ON_LIGHT`. */
export function themeColor(name: string): string {
  return getComputedStyle(document.documentElement).getPropertyValue(`--${name}`).trim();
}
