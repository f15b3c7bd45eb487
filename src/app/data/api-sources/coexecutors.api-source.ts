import { inject, Injectable } from '@angular/core';
import { RequestService } from '@app/core/http/request.service';
import type { CoexecutorsAnswer } from '@app/models/issue';
import type { Outcome } from '@kit/http/outcome';

@Injectable({ providedIn: 'root' })
export class CoexecutorsApiSource {
  private readonly requestService = inject(RequestService);

  createCoexecutor(ticket: number, body: object): Promise<Outcome<CoexecutorsAnswer>> {
    return this.requestService.post(`issues/${ticket}/coexecutors`, body, { tellsRefusal: false });
  }

  destroyCoexecutor(ticket: number, coexecutor: number): Promise<Outcome<CoexecutorsAnswer>> {
    return this.requestService.delete(`issues/${ticket}/coexecutors/${coexecutor}`, { tellsRefusal: false });
  }
}
