import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';

export interface LogoutAnswer {
  /** Anything but nothing: the server has accepted the sign-out. */
  status?: unknown;
}

/** The agent can do nothing else meanwhile, and a server that is there has next to nothing to do. */
const LONGEST_SILENCE_MS = 10_000;

@Injectable({ providedIn: 'root' })
export class LogoutService {
  private readonly requestService = inject(RequestService);

  logout(body: { device_uuid: string }): Promise<BodyOrNothing<LogoutAnswer>> {
    return this.requestService.post('logout', body, { longestSilence: LONGEST_SILENCE_MS });
  }
}
