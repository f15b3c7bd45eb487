import { inject, Injectable } from '@angular/core';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { ClientRelations, GivenRelations } from '@app/models/client-relations';
import type { Issue } from '@app/models/issue';
import { relationsOf } from '@app/services/clients/relations-of';
import { TranslateService } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';

/** The server's id for "none". A key that is absent leaves the relation as it is. */
const NONE = -1;

type ClientFields = ReturnType<typeof fieldsIn>;

/**
 * Sends what the agent has changed of a ticket's client, contract, service aim and equipment. Returns whether the server
 * has accepted it. If not, the agent has been told why.
 */
@Injectable()
export class SaveClientUseCase {
  private readonly alertService = inject(AlertService);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(IssueCardViewModel);

  /** @param opened the ticket with which the editor began. */
  saveClient(opened: Issue, client: ClientRelations): Promise<boolean> {
    return this.save(opened, (issue) => fieldsIn(relationsOf(issue), NONE), fieldsIn(client));
  }

  saveEquipment(opened: Issue, equipment_ids: number[]): Promise<boolean> {
    const fieldsOf = (issue: Issue) => fieldsIn(relationsOf(issue));
    return this.save(opened, fieldsOf, { ...fieldsOf(opened), equipment_ids });
  }

  private async save(
    issue: Issue,
    fieldsOf: (issue: Issue) => ClientFields,
    edited: ClientFields,
  ): Promise<boolean> {
    const opened = fieldsOf(issue);
    const own = await this.vm.ownChanges(fieldsOf, opened, edited);
    if (!own) return false;
    // With another company everything else was chosen anew.
    const fields = edited.company_id === opened.company_id ? own : edited;
    if (fields.company_id !== edited.company_id) return this.tellOtherClient();
    const outcome = await this.loaderProvider.during(() =>
      this.issuesRepository.updateClient(issue.sequential_id, fields),
    );
    return outcome.kind === 'done';
  }

  /** What the agent has chosen belongs to the client that the ticket had. */
  private async tellOtherClient(): Promise<false> {
    const text = (key: string) => this.translate.instant(`modals.client.changed-meanwhile.${key}`) as string;
    await this.alertService.showCustomError(text('header'), text('body'));
    return false;
  }
}

const fieldsIn = (client: GivenRelations, none?: number) => ({
  company_id: client.company?.id ?? none,
  agreement_id: client.agreement?.id ?? none,
  contact_id: client.contact?.id ?? none,
  maintenance_entity_id: client.maintenanceEntity?.id ?? none,
  equipment_ids: (client.equipments ?? []).map(({ id }) => id),
});
