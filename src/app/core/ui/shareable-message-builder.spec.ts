import { TestBed } from '@angular/core/testing';
import { AppConfig } from '@app/core/configuration/app-config';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { TranslateService } from '@ngx-translate/core';
import { ShareableMessageBuilder } from './shareable-message-builder';

it.each([
  ['https://clients.wexlon.ru/', '', undefined, 'https://acme.wexlon.ru/issues/123'],
  ['https://clients.wexlon-staging.com/', 'com', '', 'https://acme.wexlon-staging.com/issues/123'],
  ['https://desk.acme.test/', 'com', undefined, 'https://acme.wexlon.com/issues/123'],
  ['https://clients.wexlon-staging.ru/', 'ru', 'desk.acme.test', 'https://desk.acme.test/issues/123'],
])('shares a ticket of %s by its web address', (domainUrl, account_domain, parkedDomain, address) => {
  const instant = (_: string, texts: { issueId: number; issueTitle: string }) =>
    `№ ${texts.issueId} ${texts.issueTitle}`;
  TestBed.configureTestingModule({
    providers: [
      { provide: AppConfig, useValue: { domainUrl } },
      { provide: CurrentUserProvider, useValue: { user: { account: 'acme', account_domain } } },
      { provide: SettingsModel, useValue: { getSetting: () => parkedDomain } },
      { provide: TranslateService, useValue: { instant } },
    ],
  });
  const message = TestBed.inject(ShareableMessageBuilder).build({ sequential_id: 123, title: 'Leak' });
  expect(message).toBe(`№ 123 Leak, ${address}`);
});
