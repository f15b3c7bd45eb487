import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { AppConfig } from '@app/core/configuration/app-config';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { DomainBuilderService } from '@app/core/configuration/domain-builder.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { AlertService } from '@app/core/ui/alert.service';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { actAsPhoneShell } from '@device/phone-shell.fake';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { ClickGeneratedLinkDirective } from './click-generated-link.directive';
import { WebViewGuard } from './web-view-guard.service';

describe('links in HTML from the server', () => {
  let inApp: string[];
  let outside: string[];
  let page: HTMLElement;
  let agree: ((agrees: boolean) => void) | undefined;

  beforeEach(() => {
    [inApp, outside] = [[], []];
    vi.spyOn(window, 'open').mockImplementation((address) => (outside.push(String(address)), null));
    TestBed.configureTestingModule({
      providers: [
        ClickGeneratedLinkDirective,
        { provide: AppConfig, useValue: { domainUrl: 'https://acme.service.ru/' } },
        { provide: DomainBuilderService, useValue: { getSharedBaseUrl: () => 'https://help.acme.test/' } },
        { provide: SettingsModel, useValue: { getSetting: () => 'help.acme.test' } },
        { provide: CurrentUserProvider, useValue: { user: { account: 'acme' } } },
        {
          provide: PageLinks,
          useValue: { to: (path: string) => (/agreements|documents/.test(path) ? undefined : path) },
        },
        provideRouter([]),
        provideTranslateService(),
        {
          provide: AlertService,
          useValue: {
            askToLeave: () => new Promise<boolean>((resolve) => (agree = resolve)),
          },
        },
        { provide: NavController, useValue: { navigateForward: (path: string) => inApp.push(path) } },
      ],
    });
    page = document.body.appendChild(document.createElement('div'));
  });
  afterEach(() => {
    page.remove();
    vi.restoreAllMocks();
  });

  function tap(html: string, selector = 'a'): MouseEvent {
    page.innerHTML = html;
    const event = new MouseEvent('click', { bubbles: true, cancelable: true });
    page.querySelector(selector)!.dispatchEvent(event);
    return event;
  }

  function follow(href: string): void {
    const link = document.createElement('a');
    link.setAttribute('href', href);
    TestBed.inject(ClickGeneratedLinkDirective).follow(link);
  }

  it.each([
    ['/issues/123', '/issues/123'],
    ['https://acme.service.ru/contacts/5?tab=2#top', '/contacts/5'],
    ['https://help.acme.test/knowledge_base/sections/pumps-7', '/knowledge_base/sections/pumps-7'],
    ['/knowledge_base/sections', '/knowledge_base/sections'],
    ['/login?token=a&redirect=%2Fcompanies%2F9', '/companies/9'],
    ['/warehouses/3', '/warehouses/3'],
    ['/issues/123;issue={}', '/issues/123'],
    ['/login?redirect=/issues/123;issue=%7B%7D', '/issues/123'],
    [`https://acme.${BUILD_SETTINGS.stagingLabel}.com/equipments/2`, '/equipments/2'],
  ])('%s opens in the app', (href, path) => {
    follow(href);
    expect([inApp, outside]).toEqual([[path], []]);
  });

  it.each([
    ['https://other.test/issues/123', 'https://other.test/issues/123'],
    ['/agreements/8', 'https://help.acme.test/agreements/8'],
    ['/issues/123%3Bissue=5', 'https://help.acme.test/issues/123%3Bissue=5'],
    ['/issues/123/edit', 'https://help.acme.test/issues/123/edit'],
    ['/login?redirect=%2Freports', 'https://help.acme.test/login?redirect=%2Freports'],
    ['/material_assets/documents/4', 'https://help.acme.test/material_assets/documents/4'],
    ['пример.рф/план', 'https://xn--e1afmkfd.xn--p1ai/%D0%BF%D0%BB%D0%B0%D0%BD'],
    ['depot.test:8080/a', 'https://depot.test:8080/a'],
    ['mailto:anna@acme.test', 'mailto:anna@acme.test'],
  ])('%s opens in the system’s browser', (href, address) => {
    follow(href);
    expect([inApp, outside]).toEqual([[], [address]]);
  });

  it.each([
    'javascript:alert(1)//http://a.test',
    'java\nscript:alert(1)',
    'intent://a.test#Intent;scheme=http://;end',
    'file:///data/secret',
    'http://[',
  ])('%s opens nothing', (href) => {
    follow(href);
    expect([inApp, outside]).toEqual([[], []]);
  });

  it('never put a file stored on the phone in place of the app', () => {
    actAsPhoneShell();
    follow(`https://${location.hostname.toUpperCase()}:8443/_capacitor_file_/data/plan.svg`);
    expect([inApp, outside]).toEqual([[], []]);
  });

  it('leave a window, below which their page would open, only when the agent agrees', async () => {
    const dismiss = vi.fn(() => Promise.resolve(true));
    page.append(Object.assign(document.createElement('ion-modal'), { dismiss }));
    follow('/issues/123');
    expect([inApp, dismiss.mock.calls]).toEqual([[], []]);
    agree!(true);
    await vi.waitFor(() => expect(inApp).toEqual(['/issues/123']));
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('scroll to their anchor, and never take the web view anywhere', () => {
    const directive = TestBed.inject(ClickGeneratedLinkDirective);
    page.addEventListener('click', (event) => directive.onClick(event));
    const scrolled = vi.fn();
    Element.prototype.scrollIntoView = scrolled;
    expect(tap('<a href="#part">Part</a><p id="part"></p>').defaultPrevented).toBe(true);
    expect(scrolled.mock.contexts).toEqual([page.querySelector('p')]);
    expect(tap('<p>No link</p>', 'p').defaultPrevented).toBe(false);
    tap('<a id="part">Part 1</a>');
    expect(outside).toEqual([]);
    tap('<a>pumps.test</a>');
    expect(outside).toEqual(['https://pumps.test/']);

    TestBed.inject(WebViewGuard).start();
    page.addEventListener('click', (event) => event.stopPropagation());
    expect(tap('<a href="/issues/7">Ticket <b>7</b></a>', 'b').defaultPrevented).toBe(true);
    expect(tap('<a href="/issues/8">Ticket 8</a>').defaultPrevented).toBe(true);
    expect(tap('<map><area href="/issues/9"></map>', 'area').defaultPrevented).toBe(true);
    expect(inApp).toEqual(['/issues/7', '/issues/8', '/issues/9']);
  });
});
