import { inject, Injectable } from '@angular/core';
import type { CurrentUser } from '@app/data/models/current-user';
import { type BodyOrNothing, RequestService } from '@app/services/http/request.service';

@Injectable({ providedIn: 'root' })
export class CurrentUserApiSource {
  private readonly requestService = inject(RequestService);

  /** @param user the user's number (`sequential_id`). */
  getUser(user: number): Promise<BodyOrNothing<CurrentUser>> {
    return this.requestService.get(`users/${user}/`);
  }
}
