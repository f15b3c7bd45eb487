import type { StructurePlanOwnerType } from '@app/models/structure-plan';
import type { RecordLink } from './record-link';

interface PlanOwner {
  /** The internal `id`. */
  id: number;
  name: string;
  isPlanPresent?: boolean | null;
}

/** The link from a card to the structure plan of its record. It carries all that the plan's page needs. */
export function planLink(
  card: RecordLink['path'],
  ownerType: `${StructurePlanOwnerType}`,
  { id: ownerId, name: ownerName, isPlanPresent }: PlanOwner,
): RecordLink {
  const owner = { ownerId, ownerName, ownerType, isPlanPresent: JSON.stringify(!!isPlanPresent) };
  return {
    label: 'components.record-card.structure-plan',
    path: [...card, 'structure-plan', owner],
    count: Number(!!isPlanPresent),
  };
}
