import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { AccountSettings } from '@app/models/account-settings';
import type { ServerRecord } from '@app/models/reference';
import type { Outcome } from '@kit/http/outcome';

export interface PushInfo {
  token: string;
  mobile_push_sound: boolean;
  mobile_push_platform: 'ios' | 'android';
  device_uuid: string;
  channel_id: string;
}

/** The phone sends these by itself, and no page shows what they change: without an answer none needs to load again. */
const BY_THE_PHONE = { context: { isChange: false } };

/** Requests about the signed-in user, named by the number in paths (`sequential_id`). */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly requestService = inject(RequestService);

  getAccountSettings(): Promise<BodyOrNothing<AccountSettings>> {
    return this.requestService.get('settings');
  }

  setPushInfo(user: number, pushInfo: Partial<PushInfo>): Promise<Outcome> {
    return this.requestService.patch(`users/${user}/`, { user: pushInfo }, BY_THE_PHONE);
  }

  /** The people who may be mentioned in a comment on the ticket. */
  loadAtwhoData<T = ServerRecord[]>(ticket: number, search = ''): Promise<BodyOrNothing<T>> {
    return this.requestService.get('new_comment_form/users', {
      issue_id: ticket,
      search: search.toLowerCase(),
    });
  }

  resetNotificationsCount(user: number, body: { device_uuid: string }): Promise<Outcome> {
    return this.requestService.patch(`users/${user}/fcm_push_tokens/resets`, body, BY_THE_PHONE);
  }
}
