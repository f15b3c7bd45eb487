import { inject, Injectable } from '@angular/core';
import { isBlankId } from '@app/core/shared/blank-id';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { ClientRelations, GivenRelations, RelationFieldTrigger } from '@app/models/client-relations';
import type { ServerRecord } from '@app/models/reference';
import { TranslateService } from '@ngx-translate/core';
import { ClientState } from './client-state';

/**
 * Edits the client of a ticket. Each choice goes to the server, which says what else changes with it. Every editor
 * provides its own, so that a form over a card doesn't change the card.
 */
@Injectable()
export class ClientManager {
  private readonly relationFieldsRepository = inject(RelationFieldsRepository);

  readonly client = new ClientState(inject(TranslateService));

  private latestCall = 0;

  /** Parameters by which the pickers offer only what fits the present choice. */
  get collectionParams() {
    const { company, contact, agreement, maintenanceEntity, equipments } = this.client.values;
    return {
      company_id: company.id,
      contact_id: contact.id,
      agreement_id: agreement.id,
      maintenance_entity_id: maintenanceEntity.id,
      equipment_ids: equipments.map(({ id }) => id),
    };
  }

  setClient(values: GivenRelations): Promise<boolean> {
    this.client.setParams(values);
    return this.callUpdateForms();
  }

  /** Also clears what belongs to the former company. */
  changeClient(company: ClientRelations['company'], contact: ClientRelations['contact']): Promise<boolean> {
    const { emptyClient } = this.client;
    const chosen = isBlankId(company.id) ? emptyClient.company : company;
    if (chosen.id !== this.client.company.id) {
      const { agreement, maintenanceEntity, equipments } = emptyClient;
      this.client.setParams({ agreement, maintenanceEntity, equipments });
    }
    this.client.setParams({
      company: chosen,
      contact: isBlankId(contact.id) ? emptyClient.contact : contact,
    });
    return this.callUpdateForms('client');
  }

  changeAgreement(agreement: ClientRelations['agreement']): Promise<boolean> {
    const { emptyClient } = this.client;
    this.client.setParams({ agreement: isBlankId(agreement.id) ? emptyClient.agreement : agreement });
    return this.callUpdateForms('agreement_id');
  }

  changeMaintenanceEntity(aim: ClientRelations['maintenanceEntity']): Promise<boolean> {
    const { emptyClient } = this.client;
    this.client.setParams({ maintenanceEntity: isBlankId(aim.id) ? emptyClient.maintenanceEntity : aim });
    return this.callUpdateForms('maintenance_entity_id');
  }

  changeEquipments(ids: readonly number[]): Promise<boolean> {
    this.client.setParams({ equipments: ids.map((id) => ({ id })) });
    return this.callUpdateForms('equipment_ids');
  }

  /**
   * Starts again from equipment: the server finds the client for it. Returns false without an answer; nothing has
   * changed then.
   */
  async replaceByEquipments(ids: readonly number[]): Promise<boolean> {
    const former = this.client.values;
    this.client.setEmptyClient();
    const isAnswered = await this.changeEquipments(ids);
    if (!isAnswered) this.client.setParams(former);
    return isAnswered;
  }

  /** Returns false when the server gave no answer. The agent's choice stays, and nothing else changes. */
  async callUpdateForms(trigger: RelationFieldTrigger = ''): Promise<boolean> {
    const call = ++this.latestCall;
    const answer = await this.relationFieldsRepository.getRelationFields(this.prepareParams(trigger));
    // A later choice has been sent meanwhile, so only its answer counts.
    if (call !== this.latestCall) return true;
    if (answer) this.client.setParams(relationsIn(answer.selectedValues));
    return !!answer;
  }

  /** The parameters of the equipment tree for these items. Changes no choice. */
  async getEquipmentsCollectionOption(ids: readonly number[]): Promise<ServerRecord | undefined> {
    const params = { ...this.prepareParams('equipment_ids'), equipment_ids: ids };
    return (await this.relationFieldsRepository.getRelationFields(params))?.collectionParams;
  }

  prepareParams(trigger: RelationFieldTrigger) {
    return { triggered_field: trigger, ...this.collectionParams };
  }
}

/** Takes only the client's fields: the answer also holds others of a new ticket. */
const relationsIn = ({
  company,
  contact,
  agreement,
  maintenanceEntity,
  equipments,
}: Partial<ClientRelations>) => ({ company, contact, agreement, maintenanceEntity, equipments });
