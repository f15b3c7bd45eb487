import { inject, Injectable } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ClientPickers } from '@app/modals/client/client-pickers';
import type { Issue } from '@app/models/issue';
import { ClientManager } from '@app/services/clients/client-manager';
import { relationsOf } from '@app/services/clients/relations-of';
import { SaveClientUseCase } from './save-client.use-case';

/** Adds equipment to a ticket. The equipment that it has can't be removed here. */
@Injectable()
export class AddEquipmentUseCase {
  private readonly clientManager = inject(ClientManager);
  private readonly clientPickers = inject(ClientPickers);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly openScreen = inject(OpenScreen);
  private readonly saveClientUseCase = inject(SaveClientUseCase);

  async execute(issue: Issue): Promise<void> {
    const relations = relationsOf(issue);
    const left = this.openScreen.signal;
    await this.loaderProvider.during(() => {
      this.clientManager.client.setEmptyClient();
      return this.clientManager.setClient(relations);
    });
    if (left.aborted) return;
    await this.clientPickers.chooseEquipments(
      {
        selected: relations.equipments?.map(({ id }) => id),
        isUncheckBlocked: true,
        isCollectionParamsFixed: true,
      },
      // The picker stays open until the server has accepted the choice.
      (ids) => this.saveClientUseCase.saveEquipment(issue, ids),
    );
  }
}
