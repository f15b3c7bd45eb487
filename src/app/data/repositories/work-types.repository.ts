import { inject, Injectable } from '@angular/core';
import { WorkTypesApiSource } from '@app/data/api-sources/work-types.api-source';
import type { WorkTypeNode } from '@app/models/work-type';
import { ServerOrLocal } from './server-or-local';

/** The kinds of work depend on the client and on the agent's role, so only the server knows them. */
@Injectable({ providedIn: 'root' })
export class WorkTypesRepository {
  private readonly apiSource = inject(WorkTypesApiSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  async getWorkTypes(params: object): Promise<WorkTypeNode[] | undefined> {
    const answer = await this.serverOrLocal.call({ apiCall: () => this.apiSource.getWorkTypes(params) });
    return answer?.collection;
  }
}
