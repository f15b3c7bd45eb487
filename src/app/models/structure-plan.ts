export enum StructurePlanOwnerType {
  EQUIPMENT = 'equipment',
  MAINTENANCE_ENTITY = 'maintenance_entity',
  COMPANY = 'company',
}

/** A figure on the plan and what it stands for. */
export interface StructurePlanShape {
  /** SVG in the pixels of the picture. Only its first figure is drawn. */
  svg: string;
  /** "#" and six digits, or empty for the figure's own colours. */
  color: string;
  ownerId: number;
  ownerSequentialId: number;
  ownerType: StructurePlanOwnerType;
  ownerName: string;
  description: string;
}

export interface StructurePlan {
  imageUrl: string;
  shapes: StructurePlanShape[];
}
