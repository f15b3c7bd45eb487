import { inject, Injectable } from '@angular/core';
import type { LoginResponse } from '@app/models/current-user';
import { LoginApiSource } from './login.api-source';

/** Signs in with the data of a QR code. */
@Injectable({ providedIn: 'root' })
export class QrAuthApiSource {
  private readonly loginApiSource = inject(LoginApiSource);

  exchange(domainUrl: string, qrToken: string, deviceUuid: string): Promise<LoginResponse> {
    const body = { qr_token: qrToken, device_uuid: deviceUuid };
    return this.loginApiSource.signIn(`${domainUrl}mobile/qr_auth`, body);
  }
}
