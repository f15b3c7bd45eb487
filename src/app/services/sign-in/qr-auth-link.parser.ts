import { Injectable } from '@angular/core';

const SCHEME = 'wexlon:';
const WRONG_APP_SCHEME = 'wexlonclients:';
const HOST = 'auth';

export type QrAuthLink =
  | { status: 'ok'; token: string; domain: string }
  /** The link belongs to the app for requesters. */
  | { status: 'wrong-app' }
  | { status: 'invalid' };

@Injectable({ providedIn: 'root' })
export class QrAuthLinkParser {
  parse(text: string): QrAuthLink {
    if (!URL.canParse(text)) return { status: 'invalid' };

    const { protocol, host, searchParams } = new URL(text);
    if (protocol === WRONG_APP_SCHEME) return { status: 'wrong-app' };

    const token = searchParams.get('token');
    const domain = searchParams.get('domain');
    if (protocol !== SCHEME || host !== HOST || !token || !domain) return { status: 'invalid' };
    return { status: 'ok', token, domain };
  }
}
