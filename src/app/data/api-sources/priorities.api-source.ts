import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { Priority } from '@app/models/priority';

@Injectable({ providedIn: 'root' })
export class PrioritiesApiSource {
  private readonly requestService = inject(RequestService);

  getPriorities(params: object = {}): Promise<BodyOrNothing<Priority[]>> {
    return this.requestService.get('issues/priorities', params);
  }
}
