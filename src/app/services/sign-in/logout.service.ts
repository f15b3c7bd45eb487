import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { HttpClientService } from '@kit/http/http-client.service';

interface LogoutAnswer {
  /** With any value the server has accepted the sign-out. */
  status?: unknown;
}

/** "ended" when the token was no longer valid. The central error handler then signs the agent out. */
export type LogoutResult = 'accepted' | 'unconfirmed' | 'ended';

/** Short, since the agent can do nothing else meanwhile. */
const LONGEST_SILENCE_MS = 10_000;

@Injectable({ providedIn: 'root' })
export class LogoutService {
  private readonly httpClientService = inject(HttpClientService);
  private readonly networkService = inject(NetworkService);

  async logout(body: { device_uuid: string }): Promise<LogoutResult> {
    if (!this.networkService.hasConnection()) return 'unconfirmed';
    const options = { timeout: LONGEST_SILENCE_MS, errorHandleCodes: 401 };
    const outcome = await this.httpClientService.post<LogoutAnswer | null>('logout', body, options);
    if (outcome.kind === 'done' && outcome.answer?.status) return 'accepted';
    return outcome.kind === 'failed' && outcome.status === 401 ? 'ended' : 'unconfirmed';
  }
}
