import { inject, Pipe, type PipeTransform } from '@angular/core';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { TranslateService } from '@ngx-translate/core';

interface Client {
  id?: number | null;
  name?: string | null;
}

interface ClientsIssue {
  company?: Client | null;
  contact?: Client | null;
  equipments?: readonly { name: string }[] | null;
}

const NAMED_MACHINES = 3;

const isChosen = (client?: Client | null): boolean => (client?.id ?? 0) > 0;
const nameOf = (client?: Client | null) => (client?.id === -1 ? undefined : client?.name);

/** The client of a ticket on one line, on request with the equipment. */
@Pipe({ name: 'clientShortName' })
export class ClientShortNamePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);
  private readonly visibilityService = inject(VisibilityService);

  transform(issue?: ClientsIssue | null, withEquipment = false): string {
    return this.partsOf(issue, withEquipment).join(' \\ ') || this.notSpecified;
  }

  private get notSpecified(): string {
    return this.translate.instant('defaults.not-mentioned-brackets') as string;
  }

  private partsOf(issue: ClientsIssue | null | undefined, withEquipment: boolean): string[] {
    const { company, contact, equipments } = issue ?? {};
    if (!isChosen(company) && !isChosen(contact) && !equipments?.length) return [];
    const clients = this.visibilityService.isVisible('clients_active')
      ? [nameOf(company), nameOf(contact)]
      : [];
    const showsMachines = withEquipment && this.visibilityService.isVisible('equipments_active');
    const machines = showsMachines && equipments?.length ? [machineNames(equipments)] : [];
    return [...clients, ...machines].filter((part) => !!part) as string[];
  }
}

function machineNames(equipments: readonly { name: string }[]): string {
  const names = equipments.slice(0, NAMED_MACHINES).map(({ name }) => name);
  return `(${names.join(', ')}${equipments.length > NAMED_MACHINES ? '...' : ''})`;
}
