import { inject, Injectable } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { AppConfig } from './app-config';
import { BUILD_SETTINGS } from './build-settings';

/** Addresses of the account's web pages, which are not those of its API. */
@Injectable({ providedIn: 'root' })
export class DomainBuilderService {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly appConfig = inject(AppConfig);
  private readonly settingsModel = inject(SettingsModel);

  getDomainUrl(): string {
    const { account = '', account_domain } = this.currentUserProvider.user ?? {};
    const { serviceLabel, stagingLabel } = BUILD_SETTINGS;
    const isStaging = new RegExp(`^https://.+\\.${stagingLabel}\\.(ru|com)/$`).test(this.appConfig.domainUrl);
    return `https://${account}.${isStaging ? stagingLabel : serviceLabel}.${account_domain || 'ru'}/`;
  }

  /** The address with which shared links begin. */
  getSharedBaseUrl(): string {
    const parkedDomain = this.settingsModel.getSetting('parked_domain');
    return parkedDomain ? `https://${parkedDomain}/` : this.getDomainUrl();
  }
}
