import type { BuildSettings } from '@app/core/configuration/build-settings.type';
import { mobileHostUrl } from '@app/core/configuration/service-domains';

export interface QrAuthServer {
  domainUrl: string;
  envDomain?: string;
}

const HOST = /^([\p{L}\p{N}_-]+\.)+[\p{L}\p{N}-]+$/u;
const LOCAL_DEBUG_DOMAIN = /^192\.168\.[^.:]+\.[^.:]+:\d+$/;

/**
 * The server that a sign-in link names. Anybody can make such a link, so only a host is allowed: a path, port or user
 * could send the token to another server than it seems.
 */
export function qrAuthServer(domain: string, settings: BuildSettings): QrAuthServer | undefined {
  const { serviceLabel, stagingLabel, bareAccountsUseOwnOrigin } = settings;
  if (bareAccountsUseOwnOrigin) {
    if (domain === location.host) return { domainUrl: `${location.origin}/` };
    if (LOCAL_DEBUG_DOMAIN.test(domain)) return { domainUrl: `http://${domain}/` };
  }
  if (domain === `${serviceLabel}.ru` || domain === `${stagingLabel}.ru`) {
    return { domainUrl: mobileHostUrl(domain), envDomain: domain };
  }
  return HOST.test(domain) ? { domainUrl: `https://${domain}/` } : undefined;
}

/** Letters of other alphabets can look like Latin ones. A name that mixes them is shown in the encoded form. */
export function shownHost(domain: string): string {
  return /[a-z]/i.test(domain) ? new URL(`https://${domain}`).host : domain;
}
