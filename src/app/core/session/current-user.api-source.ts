import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { CurrentUser } from '@app/models/current-user';

@Injectable({ providedIn: 'root' })
export class CurrentUserApiSource {
  private readonly requestService = inject(RequestService);

  /** @param user the user's number (`sequential_id`). */
  getUser(user: number): Promise<BodyOrNothing<CurrentUser>> {
    return this.requestService.get(`users/${user}/`);
  }
}
