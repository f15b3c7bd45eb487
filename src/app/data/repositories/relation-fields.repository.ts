import { inject, Injectable } from '@angular/core';
import { EquipmentsCollectionApiSource } from '@app/data/api-sources/equipments-collection.api-source';
import { QrScannerEquipmentsApiSource } from '@app/data/api-sources/qr-scanner-equipments.api-source';
import { RelationFieldsApiSource } from '@app/data/api-sources/relation-fields.api-source';
import type { EquipmentTreeNode, RelationFieldsAnswer } from '@app/models/client-relations';
import type { Equipment } from '@app/models/equipment';
import { type PagedCollection } from '@app/models/paged';

/**
 * Which clients, contracts, service aims and equipment fit together in a ticket. Only the server knows it, so nothing
 * is stored.
 */
@Injectable({ providedIn: 'root' })
export class RelationFieldsRepository {
  private readonly apiSource = inject(RelationFieldsApiSource);
  private readonly equipmentsApiSource = inject(EquipmentsCollectionApiSource);
  private readonly scannerApiSource = inject(QrScannerEquipmentsApiSource);

  /** Returns nothing when the server gave no such answer, of which the agent has been told. */
  async getRelationFields(body: object): Promise<RelationFieldsAnswer | undefined> {
    const outcome = await this.apiSource.getRelationFields(body);
    return outcome.kind === 'done' ? { collectionParams: {}, ...outcome.answer } : undefined;
  }

  /** A page of one level of the equipment tree. A search finds equipment at any level. */
  async getEquipmentTree(params: { page: number }): Promise<PagedCollection<EquipmentTreeNode> | undefined> {
    const answer = await this.equipmentsApiSource.getCollection<EquipmentTreeNode>(params);
    return answer ? asPaged(answer.collection, params.page, answer.is_last_page) : undefined;
  }

  /** Finds the equipment with a scanned code that the ticket may name. */
  async findByCode(code: string, page: number): Promise<PagedCollection<Equipment> | undefined> {
    const params = { page, search_string: code, for_create_issue: true };
    const answer = await this.scannerApiSource.getEquipments(params);
    return answer ? asPaged(answer[0], page, answer[1]) : undefined;
  }

  /** @param equipmentId the internal `id`. */
  async getSelfAndAncestorIds(equipmentId: number): Promise<number[] | undefined> {
    return (await this.scannerApiSource.getEquipmentSelfAndAncestorIds(equipmentId)) ?? undefined;
  }
}

/** The server doesn't count these rows and only says whether more follow. */
const asPaged = <T>(collection: T[], page: number, isLastPage: boolean): PagedCollection<T> => ({
  collection,
  totalCount: collection.length,
  totalPages: isLastPage ? page : page + 1,
});
