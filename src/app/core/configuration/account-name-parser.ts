import { Injectable } from '@angular/core';
import { BUILD_SETTINGS } from './build-settings';
import type { BuildSettings } from './build-settings.type';
import { defaultServiceDomain, mobileHostUrl, serviceDomains } from './service-domains';

export interface ParsedAccount {
  /** Absent for an account on a domain of its own. */
  accountName?: string;
  /** Where the account's mobile API answers; always ends in "/". */
  domainUrl: string;
  parkedDomain?: string;
  envDomain?: string;
}

const DEVELOPER_FORM = /^([^@]+)@(192\.168\.\d{1,3}\.\d{1,3}:3000)$/;
const HOST = /^([\p{L}\p{N}_-]+\.)+[\p{L}\p{N}-]+(:\d{1,5})?$/u;

/** Reads what an agent types as the company's account. */
@Injectable({ providedIn: 'root' })
export class AccountNameParser {
  protected readonly settings: BuildSettings = BUILD_SETTINGS;

  /** Throws when the text names no host that a password may be sent to. */
  parseAccountName(text: string): ParsedAccount {
    // Browsers read a backslash as a slash.
    const account = text.replace(/^https?:\/\//, '').replace(/[/\\?#].*$/, '');

    const developerForm = this.settings.bareAccountsUseOwnOrigin && DEVELOPER_FORM.exec(account);
    if (developerForm) return { accountName: developerForm[1], domainUrl: `http://${developerForm[2]}/` };
    if (account && !account.includes('.')) return this.parseBareName(account);
    if (!HOST.test(account)) throw new Error('The account is neither a name nor a host');
    if (this.serviceDomainOf(account)) return parseServiceAccount(account);
    return { parkedDomain: account, domainUrl: `https://${account}/` };
  }

  parseDomainUrl(domainUrl: string | null | undefined): {
    envDomain: string | null;
    parkedDomain: string | null;
  } {
    const host = domainUrl?.replace(/https?:\/\//, '').split('/')[0];
    if (!host) return { envDomain: null, parkedDomain: null };

    const envDomain = this.serviceDomainOf(host);
    return envDomain ? { envDomain, parkedDomain: null } : { envDomain: null, parkedDomain: host };
  }

  /** One name for all addresses of the service that lead to the same accounts. */
  serverName(domainUrl: string): string {
    const { host, origin } = new URL(domainUrl);
    const isOwn = this.settings.bareAccountsUseOwnOrigin && origin === location.origin;
    if (isOwn) return defaultServiceDomain(this.settings);
    return serviceDomains(this.settings).find((domain) => `.${host}`.endsWith(`.${domain}`)) ?? host;
  }

  isService(serverName: string): boolean {
    return serviceDomains(this.settings).includes(serverName);
  }

  private parseBareName(accountName: string): ParsedAccount {
    if (this.settings.bareAccountsUseOwnOrigin) return { accountName, domainUrl: `${location.origin}/` };
    const envDomain = defaultServiceDomain(this.settings);
    return { accountName, envDomain, domainUrl: mobileHostUrl(envDomain) };
  }

  private serviceDomainOf(host: string): string | undefined {
    return serviceDomains(this.settings).find((domain) => host.endsWith(`.${domain}`));
  }
}

function parseServiceAccount(account: string): ParsedAccount {
  const firstDot = account.indexOf('.');
  const envDomain = account.slice(firstDot + 1);
  return { accountName: account.slice(0, firstDot), envDomain, domainUrl: mobileHostUrl(envDomain) };
}
