import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';

export interface LogoutAnswer {
  /** Anything but nothing: the server has accepted the sign-out. */
  status?: unknown;
}

@Injectable({ providedIn: 'root' })
export class LogoutService {
  private readonly requestService = inject(RequestService);

  logout(body: { device_uuid: string }): Promise<BodyOrNothing<LogoutAnswer>> {
    return this.requestService.post('logout', body);
  }
}
