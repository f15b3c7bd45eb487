import { inject, Injectable } from '@angular/core';
import { StructurePlansApiSource } from '@app/data/api-sources/structure-plans.api-source';
import type { StructurePlan } from '@app/models/structure-plan';

/** The plans of companies, service aims and equipment. They are not stored. */
@Injectable({ providedIn: 'root' })
export class StructurePlansRepository {
  private readonly apiSource = inject(StructurePlansApiSource);

  /**
   * Returns nothing when there was no answer, of which the agent has been told.
   * @param ownerId the internal `id`.
   */
  async getStructurePlan(ownerId: number, ownerType: string): Promise<StructurePlan | undefined> {
    const answer = await this.apiSource.getStructurePlan<StructurePlan>(ownerId, ownerType);
    return answer?.imageUrl ? { ...answer, shapes: answer.shapes ?? [] } : undefined;
  }
}
