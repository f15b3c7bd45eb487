import { isPhoneShell } from '@device/phone-shell';

/** The kinds of addresses that may be opened outside the app. Anybody can have written the link. */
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
 * The complete address of a link that leads out of the app; nothing when it must not be opened.
 *
 * @param site the host for links without one. Without it they lead nowhere.
 */
export function outsideAddress(link: string, site?: string): string | undefined {
  const text = link.trim();
  const url = parsedUrl(BARE_HOST.test(text) ? `https://${text}` : text, site);
  // Android's shell keeps addresses of its own host in the app, and hands out every stored file below them.
  const isShell = isPhoneShell() && url?.hostname === location.hostname;
  return url && !isShell && OUTSIDE_SCHEMES.includes(url.protocol) ? url.href : undefined;
}
