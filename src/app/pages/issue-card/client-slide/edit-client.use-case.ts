import { inject, Injectable } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { ClientPermissions } from '@app/modals/client/client-modal.page';
import type { ClientRelations } from '@app/models/client-relations';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { relationsOf } from '@app/services/clients/relations-of';

/** Changes the client, contract, service aim and equipment of a ticket. */
@Injectable({ providedIn: 'root' })
export class EditClientUseCase {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly permissionsService = inject(PermissionsService);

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
      { canDismiss: async (client) => !client || (await this.update(issue.sequential_id, client)) },
    );
  }

  private async update(issueNumber: number, client: ClientRelations): Promise<boolean> {
    const fields = {
      company_id: client.company.id,
      agreement_id: client.agreement.id,
      contact_id: client.contact.id,
      maintenance_entity_id: client.maintenanceEntity.id,
      equipment_ids: client.equipments.map(({ id }) => id),
    };
    const outcome = await this.loaderProvider.during(() =>
      this.issuesRepository.updateClient(issueNumber, fields),
    );
    return outcome.kind === 'done';
  }
}
