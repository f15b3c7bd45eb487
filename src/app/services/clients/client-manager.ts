import { inject, Injectable } from '@angular/core';
import { isBlankId } from '@app/core/shared/blank-id';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { ClientRelations, GivenRelations, RelationFieldTrigger } from '@app/models/client-relations';
import type { ServerRecord } from '@app/models/reference';
import { TranslateService } from '@ngx-translate/core';
import { ClientState } from './client-state';

/**
 * Edits the client of a ticket: each choice goes to the server, which says what else follows from it. Whatever opens
 * an editor provides one of its own, so that a form over a card leaves the card's client alone.
 */
@Injectable()
export class ClientManager {
  private readonly relationFieldsRepository = inject(RelationFieldsRepository);

  readonly client = new ClientState(inject(TranslateService));

  private latestCall = 0;

  /** Narrows down what the pickers offer to what fits the present choice. */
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

  /** What belongs to the former company goes with it. */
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

  /** Begins anew from equipment, to which the server finds the client. Without its answer there would be none at all. */
  async replaceByEquipments(ids: readonly number[]): Promise<boolean> {
    const former = this.client.values;
    this.client.setEmptyClient();
    const isAnswered = await this.changeEquipments(ids);
    if (!isAnswered) this.client.setParams(former);
    return isAnswered;
  }

  /** False when the server gave nothing: what the agent chose stays, and nothing follows from it. */
  async callUpdateForms(trigger: RelationFieldTrigger = ''): Promise<boolean> {
    const call = ++this.latestCall;
    const answer = await this.relationFieldsRepository.getRelationFields(this.prepareParams(trigger));
    // Later choices have gone on from here, and their own answers count.
    if (call !== this.latestCall) return true;
    if (answer) this.client.setParams(relationsIn(answer.selectedValues));
    return !!answer;
  }

  /** What the equipment tree has to ask for once these items are chosen. It changes no choice. */
  async getEquipmentsCollectionOption(ids: readonly number[]): Promise<ServerRecord | undefined> {
    const params = { ...this.prepareParams('equipment_ids'), equipment_ids: ids };
    return (await this.relationFieldsRepository.getRelationFields(params))?.collectionParams;
  }

  prepareParams(trigger: RelationFieldTrigger) {
    return { triggered_field: trigger, ...this.collectionParams };
  }
}

/** The server also says how the rest of a new ticket would look. */
const relationsIn = ({
  company,
  contact,
  agreement,
  maintenanceEntity,
  equipments,
}: Partial<ClientRelations>) => ({ company, contact, agreement, maintenanceEntity, equipments });
