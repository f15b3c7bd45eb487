import { inject, Injectable } from '@angular/core';
import { StructurePlansApiSource } from '@app/data/api-sources/structure-plans.api-source';
import type { StructurePlan } from '@app/models/structure-plan';

/** The plans of companies, service aims and equipment. The phone keeps none of them. */
@Injectable({ providedIn: 'root' })
export class StructurePlansRepository {
  private readonly apiSource = inject(StructurePlansApiSource);

  /**
   * Answers nothing when the plan could not be had; the agent then knows why.
   * @param ownerId the internal `id`.
   */
  async getStructurePlan(ownerId: number, ownerType: string): Promise<StructurePlan | undefined> {
    const answer = await this.apiSource.getStructurePlan<StructurePlan>(ownerId, ownerType);
    return Array.isArray(answer?.shapes) ? answer : undefined;
  }
}
