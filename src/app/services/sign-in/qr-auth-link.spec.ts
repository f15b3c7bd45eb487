import { BUILD_SETTINGS as DEVELOPER_SETTINGS } from '@app/core/configuration/build-settings';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings.production';
import { type QrAuthLink, QrAuthLinkParser } from './qr-auth-link.parser';
import { qrAuthServer, shownHost } from './qr-auth-server';

describe('sign-in links', () => {
  const parser = new QrAuthLinkParser();

  it.each<[string, QrAuthLink]>([
    ['wexlon://auth?token=a%2Fb&domain=wexlon.ru', { status: 'ok', token: 'a/b', domain: 'wexlon.ru' }],
    ['WEXLON://auth?domain=acme.org&token=1', { status: 'ok', token: '1', domain: 'acme.org' }],
    ['wexlonclients://anything', { status: 'wrong-app' }],
    ['wexlon://AUTH?token=1&domain=acme.org', { status: 'invalid' }],
    ['wexlon://auth?token=1&domain=', { status: 'invalid' }],
    ['wexlon://auth?domain=acme.org', { status: 'invalid' }],
    ['https://auth?token=1&domain=acme.org', { status: 'invalid' }],
    ['auth?token=1&domain=acme.org', { status: 'invalid' }],
  ])('read %s', (text, link) => {
    expect(parser.parse(text)).toEqual(link);
  });

  it.each([
    ['wexlon.ru', 'https://clients.wexlon.ru/', 'wexlon.ru'],
    ['wexlon-staging.ru', 'https://clients.wexlon-staging.ru/', 'wexlon-staging.ru'],
    ['wexlon.com', 'https://wexlon.com/', undefined],
    ['desk.acme.org', 'https://desk.acme.org/', undefined],
  ])('lead to the server of %s', (domain, domainUrl, envDomain) => {
    expect(qrAuthServer(domain, BUILD_SETTINGS)).toEqual({ domainUrl, envDomain });
  });

  it.each([
    'acme.org/path?',
    'acme.org@evil.test',
    'acme.org:8443',
    'acme.org#',
    'acme',
    '192.168.0.5:3000',
    location.host,
  ])('lead nowhere with the domain %s', (domain) => {
    expect(qrAuthServer(domain, BUILD_SETTINGS)).toBeUndefined();
  });

  it.each([
    ['desk.acme.org', 'desk.acme.org'],
    ['заявки.компания.рф', 'заявки.компания.рф'],
    // Two of these letters are not Latin.
    ['wехlon.ru', 'xn--wlon-v4d0h.ru'],
  ])('show the agent the server %s as %s', (domain, host) => {
    expect(shownHost(domain)).toBe(host);
  });

  it('lead developers to servers in their own network', () => {
    expect(qrAuthServer('192.168.0.5:3000', DEVELOPER_SETTINGS)?.domainUrl).toBe('http://192.168.0.5:3000/');
  });
});
