import { Injectable } from '@angular/core';

const SCHEME = 'wexlon:';
const WRONG_APP_SCHEME = 'wexlonclients:';
const HOST = 'auth';
/** Compared as text, since Android's web views before version 130 find no host in a link with such a scheme. */
const SIGN_IN_LINK = new RegExp(`^${SCHEME}//${HOST}[/?]`);

export type QrAuthLink =
  | { status: 'ok'; token: string; domain: string }
  /** The link belongs to the app for requesters. */
  | { status: 'wrong-app' }
  | { status: 'invalid' };

@Injectable({ providedIn: 'root' })
export class QrAuthLinkParser {
  parse(text: string): QrAuthLink {
    if (!URL.canParse(text)) return { status: 'invalid' };

    const { protocol, href, searchParams } = new URL(text);
    if (protocol === WRONG_APP_SCHEME) return { status: 'wrong-app' };

    const token = searchParams.get('token');
    const domain = searchParams.get('domain');
    if (!SIGN_IN_LINK.test(href) || !token || !domain) return { status: 'invalid' };
    return { status: 'ok', token, domain };
  }
}
