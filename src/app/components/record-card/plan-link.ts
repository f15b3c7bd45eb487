import type { StructurePlanOwnerType } from '@app/models/structure-plan';
import type { RecordLink } from './record-link';

interface PlanOwner {
  /** The internal one. */
  id: number;
  name: string;
  isPlanPresent?: boolean | null;
}

/** The way from a card to the plan of its record. The plan's page learns from it all that it needs to know. */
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
