import { inject, Injectable } from '@angular/core';
import { PrioritiesApiSource } from '@app/data/api-sources/priorities.api-source';
import type { Priority } from '@app/models/priority';
import { ServerOrLocal } from './server-or-local';

/** A ticket's possible priorities depend on its client and kind of work, so only the server knows them. */
@Injectable({ providedIn: 'root' })
export class PrioritiesRepository {
  private readonly apiSource = inject(PrioritiesApiSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getPriorities(params: object): Promise<Priority[] | undefined> {
    return this.serverOrLocal.call({ apiCall: () => this.apiSource.getPriorities(params), withToast: true });
  }
}
