import { inject, Injectable } from '@angular/core';
import { AccountNameParser } from '@app/core/configuration/account-name-parser';
import { DeviceInfoService } from '@app/core/device/device-info.service';
import type { LoginCredentials } from './login.api-source';

export interface SignInFields {
  account_name: string;
  login: string;
  password: string;
}

export interface SignInRequest {
  domainUrl: string;
  envDomain?: string;
  credentials: LoginCredentials;
}

/** Makes the request for a sign-in from what the agent typed, and finds its server. */
@Injectable({ providedIn: 'root' })
export class SignInRequestBuilder {
  private readonly accountNameParser = inject(AccountNameParser);
  private readonly deviceInfoService = inject(DeviceInfoService);

  /** Throws when the typed account is no server's name. */
  build({ account_name, login, password }: SignInFields): SignInRequest {
    const typedAccount = account_name.replace(/\s/g, '').toLowerCase();
    const { accountName, domainUrl, parkedDomain, envDomain } =
      this.accountNameParser.parseAccountName(typedAccount);

    const account = parkedDomain ? { parked_domain: parkedDomain } : { account_name: accountName };
    return {
      domainUrl,
      envDomain,
      credentials: { login, password, device_uuid: this.deviceInfoService.getDeviceUuid(), ...account },
    };
  }
}
