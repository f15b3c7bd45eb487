import type { EquipmentsOwnerResource } from '@app/core/filters/equipments-filters.data-model';
import type { Equipment } from '@app/models/equipment';

/** Whether a changed item still belongs to the owner whose list shows it. */
export function isOwnedBy(
  owner: EquipmentsOwnerResource | undefined,
  ownerId: number | undefined,
  { company, maintenanceEntity, agreements }: Equipment,
): boolean {
  switch (owner) {
    case 'companies':
      return company?.id === ownerId;
    case 'maintenance_entities':
      return maintenanceEntity?.id === ownerId;
    case 'agreements':
      return !!agreements?.some(({ sequentialId }) => sequentialId === ownerId);
    default:
      return true;
  }
}
