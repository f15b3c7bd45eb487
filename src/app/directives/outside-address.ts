/** What the phone may open for a link that anybody can have written. */
const OUTSIDE_SCHEMES = ['http:', 'https:', 'ftp:', 'mailto:', 'tel:'];

const BARE_HOST = /^[\p{L}\d-]+(\.[\p{L}\d-]+)+(:\d+)?([/?#]|$)/u;

export function parsedUrl(address: string, base?: string): URL | undefined {
  try {
    return new URL(address, base);
  } catch {
    return undefined;
  }
}

/**
 * The whole address of a link that the app can't show itself; nothing for one that must not be opened.
 *
 * @param site where links that name no host lead to. Without it they lead nowhere.
 */
export function outsideAddress(link: string, site?: string): string | undefined {
  const text = link.trim();
  const url = parsedUrl(BARE_HOST.test(text) ? `https://${text}` : text, site);
  return url && OUTSIDE_SCHEMES.includes(url.protocol) ? url.href : undefined;
}
