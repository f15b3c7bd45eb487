import { inject, Injectable } from '@angular/core';
import { EquipmentsCollectionApiSource } from '@app/data/api-sources/equipments-collection.api-source';
import { QrScannerEquipmentsApiSource } from '@app/data/api-sources/qr-scanner-equipments.api-source';
import { RelationFieldsApiSource } from '@app/data/api-sources/relation-fields.api-source';
import type { EquipmentTreeNode, RelationFieldsAnswer } from '@app/models/client-relations';
import type { Equipment } from '@app/models/equipment';
import { type PagedCollection } from '@app/models/paged';
import { bodyOf } from './server-or-local';

/**
 * What goes together in a ticket: client, contract, service aim and equipment. Only the server knows it, so nothing
 * of this is kept on the phone.
 */
@Injectable({ providedIn: 'root' })
export class RelationFieldsRepository {
  private readonly apiSource = inject(RelationFieldsApiSource);
  private readonly equipmentsApiSource = inject(EquipmentsCollectionApiSource);
  private readonly scannerApiSource = inject(QrScannerEquipmentsApiSource);

  /** Nothing when the server gave no such answer; the agent then knows why. */
  async getRelationFields(body: object): Promise<RelationFieldsAnswer | undefined> {
    const outcome = await this.apiSource.getRelationFields(body);
    return outcome.kind === 'done' ? { collectionParams: {}, ...outcome.answer } : undefined;
  }

  /** A page of one level of the tree, or of what a search finds at any level. */
  async getEquipmentTree(params: { page: number }): Promise<PagedCollection<EquipmentTreeNode> | undefined> {
    const answer = await this.equipmentsApiSource.getCollection<EquipmentTreeNode>(params);
    return answer ? asPaged(answer.collection, params.page, answer.is_last_page) : undefined;
  }

  /** The equipment that a scanned code may mean and that a ticket may name. */
  async findByCode(code: string, page: number): Promise<PagedCollection<Equipment> | undefined> {
    const params = { page, search_string: code, for_create_issue: true };
    const answer = await bodyOf(this.scannerApiSource.getEquipments(params));
    return answer ? asPaged(answer[0], page, answer[1]) : undefined;
  }

  /** @param equipmentId the internal `id`. */
  async getSelfAndAncestorIds(equipmentId: number): Promise<number[] | undefined> {
    return (await this.scannerApiSource.getEquipmentSelfAndAncestorIds(equipmentId)) ?? undefined;
  }
}

/** These collections don't count their rows; they only say whether more follow. */
const asPaged = <T>(collection: T[], page: number, isLastPage: boolean): PagedCollection<T> => ({
  collection,
  totalCount: collection.length,
  totalPages: isLastPage ? page : page + 1,
});
