import { inject, Injectable } from '@angular/core';
import { AccountNameParser } from '@app/core/configuration/account-name-parser';
import { DeviceInfoService } from '@app/core/device/device-info.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import type { LoginCredentials } from './login.api-source';

export interface SignInFields {
  account_name: string;
  login: string;
  password: string;
}

export interface SignInRequest {
  domainUrl: string;
  credentials: LoginCredentials;
}

/** Turns what the agent typed into a request, and stores the server it leads to for the start after it. */
@Injectable({ providedIn: 'root' })
export class SignInRequestBuilder {
  private readonly accountNameParser = inject(AccountNameParser);
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly deviceInfoService = inject(DeviceInfoService);

  async build({ account_name, login, password }: SignInFields): Promise<SignInRequest> {
    const typedAccount = account_name.replace(/\s/g, '').toLowerCase();
    const { accountName, domainUrl, parkedDomain, envDomain } =
      this.accountNameParser.parseAccountName(typedAccount);

    await this.currentUserDbSource.saveDomainUrl(domainUrl);
    if (accountName) await this.currentUserDbSource.saveAccountName(accountName);
    if (envDomain) await this.currentUserDbSource.saveEnvDomain(envDomain);

    const account = parkedDomain ? { parked_domain: parkedDomain } : { account_name: accountName };
    return {
      domainUrl,
      credentials: { login, password, device_uuid: this.deviceInfoService.getDeviceUuid(), ...account },
    };
  }
}
