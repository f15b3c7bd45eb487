import { inject, Injectable, Injector } from '@angular/core';
import { type CanDismiss, ModalPages } from '@app/core/ui/modal-pages';
import type { ClientRelations } from '@app/models/client-relations';
import type { ServerRecord } from '@app/models/reference';
import { ClientManager } from '@app/services/clients/client-manager';
import { TranslateService } from '@ngx-translate/core';
import type { EquipmentsHierarchyModalComponent } from '../equipments-hierarchy/equipments-hierarchy-modal.component';
import { type InputsOf, PickersController } from '../pickers/pickers.controller';

type Choice<Field extends keyof ClientRelations> = Partial<ClientRelations[Field]> | null;

const COLLECTIONS = 'collections/issues/create_forms';

/**
 * Pickers for the client, contract, service aim and equipment of a ticket. An editor provides them together with its
 * own `ClientManager`. What is chosen there narrows down what they offer.
 */
@Injectable()
export class ClientPickers {
  private readonly clientManager = inject(ClientManager);
  private readonly injector = inject(Injector);
  private readonly modalPages = inject(ModalPages);
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);

  /** Company or contact may be an entry for "none": see `isBlankId`. */
  chooseClient(
    company: Choice<'company'> = this.clientManager.client.company,
    contact: Choice<'contact'> = this.clientManager.client.contact,
    additionalOptions: ServerRecord = this.clientManager.collectionParams,
  ): Promise<[ClientRelations['company'], ClientRelations['contact']] | undefined> {
    return this.pickers.chooseGroupAndItem({
      title: this.text('select-client'),
      selectedItem: [company ?? {}, contact ?? {}],
      levelKeys: ['company_id', 'contact_id'],
      collectionUrl: `${COLLECTIONS}/clients`,
      additionalOptions,
    });
  }

  /** Returns nothing when the agent went back or chose the same contract. */
  chooseAgreement(
    agreement: Choice<'agreement'> = this.clientManager.client.agreement,
    additionalOptions: ServerRecord = this.clientManager.collectionParams,
  ): Promise<ClientRelations['agreement'] | undefined> {
    return this.chooseOther(agreement, {
      title: this.text('select-agreement'),
      collectionUrl: `${COLLECTIONS}/agreements`,
      additionalOptions,
    });
  }

  /** Returns nothing when the agent went back or chose the same service aim. */
  chooseMaintenanceEntity(
    aim: Choice<'maintenanceEntity'> = this.clientManager.client.maintenanceEntity,
    additionalOptions: ServerRecord = this.clientManager.collectionParams,
  ): Promise<ClientRelations['maintenanceEntity'] | undefined> {
    return this.chooseOther(aim, {
      title: this.text('select-maintenance-entity'),
      grouped: true,
      collectionUrl: `${COLLECTIONS}/maintenance_entities`,
      additionalOptions,
    });
  }

  /** An empty list means no equipment. */
  async chooseEquipments(
    inputs: InputsOf<EquipmentsHierarchyModalComponent> = {},
    canDismiss?: CanDismiss<number[]>,
  ): Promise<number[] | undefined> {
    const { EquipmentsHierarchyModalComponent } =
      await import('../equipments-hierarchy/equipments-hierarchy-modal.component');
    const { client, collectionParams } = this.clientManager;
    const selected = client.equipments.map(({ id }) => id);
    return this.modalPages.open(
      EquipmentsHierarchyModalComponent,
      { selected, collectionParams, ...inputs },
      { injector: this.injector, canDismiss },
    );
  }

  private async chooseOther<T extends { id: number }>(
    current: Partial<T> | null,
    inputs: Parameters<PickersController['chooseEntry']>[0],
  ): Promise<T | undefined> {
    const chosen = await this.pickers.chooseEntry<T>({ ...inputs, selectedItem: current });
    // An id can be a number in one place and a text in another.
    const isOther = chosen?.id != null && String(chosen.id) !== String(current?.id ?? -1);
    return isOther ? chosen : undefined;
  }

  private text(key: string): string {
    return this.translate.instant(`modals.client.${key}`) as string;
  }
}
