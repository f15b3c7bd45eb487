import { inject, Injectable } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { ClientPermissions } from '@app/modals/client/client-modal.page';
import type { ClientRelations } from '@app/models/client-relations';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { relationsOf } from '@app/services/clients/relations-of';
import { SaveClientUseCase } from './save-client.use-case';

/** Changes the client, contract, service aim and equipment of a ticket. */
@Injectable()
export class EditClientUseCase {
  private readonly modalPages = inject(ModalPages);
  private readonly permissionsService = inject(PermissionsService);
  private readonly saveClientUseCase = inject(SaveClientUseCase);

  permissionsFor(issue: Issue): Required<ClientPermissions> {
    const may = (relation: string) =>
      this.permissionsService.hasPermission(`update_${relation}_binding`, issue);
    return {
      canUpdateClient: may('client'),
      canUpdateAgreement: may('agreement'),
      canUpdateMaintenanceEntity: may('maintenance_entity'),
      canUpdateEquipment: may('equipment'),
    };
  }

  async execute(issue: Issue): Promise<void> {
    const { ClientModalPage } = await import('@app/modals/client/client-modal.page');
    await this.modalPages.open<ClientRelations>(
      ClientModalPage,
      { client: relationsOf(issue), permissions: this.permissionsFor(issue) },
      // The editor stays open until the server has accepted the change.
      { canDismiss: (client) => this.saveClientUseCase.saveClient(issue, client) },
    );
  }
}
