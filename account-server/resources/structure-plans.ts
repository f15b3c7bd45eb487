import { notFound } from '../http/refusal';
import type { Routes } from '../http/routes';
import { number } from '../http/values';
import { locations } from '../present/locations';

const COLOURS = ['#2f7de1', '#d9822b', '#3a9d6a', ''];
const ROOM = { width: 220, height: 160, gap: 30, perRow: 3 };

export const structurePlanRoutes: Routes = {
  /** A floor plan with a room for each site and machine of the owner. */
  'GET structure_plans': ({ account, query, origin }) => {
    const nodes = locations(account);
    const owner = nodes.find(
      ({ id, type }) => id === number(query['owner_id']) && type === query['owner_type'],
    );
    if (!owner) throw notFound();

    const at = (place: number) => nodes.filter(({ parentId }) => parentId === place);
    const inside = at(owner.id)
      .flatMap((node) => [node, ...at(node.id)])
      .slice(0, 9);
    return {
      imageUrl: `${origin}/files/plans/floor.svg`,
      shapes: inside.map((node, i) => {
        const x = ROOM.gap + (i % ROOM.perRow) * (ROOM.width + ROOM.gap);
        const y = ROOM.gap + Math.floor(i / ROOM.perRow) * (ROOM.height + ROOM.gap);
        return {
          svg: `<rect x="${x}" y="${y}" width="${ROOM.width}" height="${ROOM.height}" fill="#b8c2ce" />`,
          color: COLOURS[i % COLOURS.length],
          description: node.subtitle ?? '',
          ownerId: node.id,
          ownerSequentialId: node.number,
          ownerType: node.type,
          ownerName: node.title,
        };
      }),
    };
  },
};
