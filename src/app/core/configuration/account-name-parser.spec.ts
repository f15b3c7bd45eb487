import { AccountNameParser, type ParsedAccount } from './account-name-parser';
import { BUILD_SETTINGS as PRODUCTION_SETTINGS } from './build-settings.production';

class ProductionParser extends AccountNameParser {
  protected override readonly settings = PRODUCTION_SETTINGS;
}

describe('AccountNameParser', () => {
  const parser = new ProductionParser();
  const onService = (envDomain: string): ParsedAccount => ({
    accountName: 'acme',
    envDomain,
    domainUrl: `https://clients.${envDomain}/`,
  });
  const onOwnDomain = (host: string): ParsedAccount => ({
    parkedDomain: host,
    domainUrl: `https://${host}/`,
  });

  it.each([
    ['acme', onService('wexlon.ru')],
    ['acme.wexlon.com', onService('wexlon.com')],
    ['http://acme.wexlon.com', onService('wexlon.com')],
    ['https://acme.wexlon.ru/login?next=1', onService('wexlon.ru')],
    ['acme.wexlon-staging.ru', onService('wexlon-staging.ru')],
    ['desk.acme.org', onOwnDomain('desk.acme.org')],
    ['https://desk.acme.org:8443/', onOwnDomain('desk.acme.org:8443')],
    ['заявки.компания.рф', onOwnDomain('заявки.компания.рф')],
    ['acme.wexlon.ru.evil.test', onOwnDomain('acme.wexlon.ru.evil.test')],
    ['evil.test\\.wexlon.ru', onOwnDomain('evil.test')],
  ])('leads %s to the right server', (typed, parsed) => {
    expect(parser.parseAccountName(typed)).toEqual(parsed);
  });

  it.each(['', 'https://', 'acme.wexlon.ru@evil.test', 'ivan@acme.org', 'ivan@192.168.0.5:3000', 'a..b'])(
    'refuses %j',
    (typed) => {
      expect(() => parser.parseAccountName(typed)).toThrow();
    },
  );

  it('lets developers reach the server of the page and servers in their own network', () => {
    const developersParser = new AccountNameParser();
    expect(developersParser.parseAccountName('demo')).toEqual({
      accountName: 'demo',
      domainUrl: `${location.origin}/`,
    });
    expect(developersParser.parseAccountName('demo@192.168.0.5:3000')).toEqual({
      accountName: 'demo',
      domainUrl: 'http://192.168.0.5:3000/',
    });
  });

  it.each([
    ['https://clients.wexlon.ru/', 'wexlon.ru', null],
    ['https://clients.wexlon-staging.com/', 'wexlon-staging.com', null],
    ['https://desk.acme.org/', null, 'desk.acme.org'],
    ['http://192.168.0.5:3000/', null, '192.168.0.5:3000'],
    [null, null, null],
  ])('reads %s back', (address, envDomain, parkedDomain) => {
    expect(parser.parseDomainUrl(address)).toEqual({ envDomain, parkedDomain });
  });
});
