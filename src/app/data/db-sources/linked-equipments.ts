import { Equipment } from '@app/data/entities/equipment.entity';
import type { DataSource } from 'typeorm';

const KIND_NAME = `json_extract(equipment.equipmentKind, '$.name')`;

/**
 * A page of the equipment that is linked to an owner, sorted by the name of its kind. Equipment without a kind comes
 * last.
 */
export function getLinkedEquipments<Link extends { equipmentId: number }>(
  db: DataSource,
  link: new () => Link,
  owner: Omit<Link, 'equipmentId'>,
  offset: number,
  limit: number,
): Promise<[Equipment[], number]> {
  const [[column, number]] = Object.entries(owner);
  return db
    .getRepository(Equipment)
    .createQueryBuilder('equipment')
    .innerJoin(link, 'link', `link.equipmentId = equipment.id AND link.${column} = :number`, { number })
    .orderBy(`${KIND_NAME} IS NULL`, 'ASC')
    .addOrderBy(KIND_NAME, 'ASC')
    .addOrderBy('equipment.id', 'ASC')
    .offset(offset)
    .limit(limit)
    .getManyAndCount();
}
