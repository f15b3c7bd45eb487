import { insertRows } from '@app/core/database/rows';
import { LoadedList } from '@app/data/entities/loaded-list.entity';
import type { EntityManager } from 'typeorm';

/*
 * What tells an empty list from one that this phone has never seen. It is written in the transaction that stores the
 * list's rows, so that neither is there without the other.
 */

export function markLoaded(manager: EntityManager, name: string): Promise<void> {
  return insertRows(manager, LoadedList, [{ name }]);
}

/** The rows, or nothing when the list was never loaded. Earlier versions have left rows without a mark. */
export async function loadedRows<T>(
  manager: EntityManager,
  name: string,
  rows: T[],
): Promise<T[] | undefined> {
  return rows.length || (await manager.existsBy(LoadedList, { name })) ? rows : undefined;
}

/** When stored rows go, none of the lists may pass for an empty one. */
export const forgetLoaded = (manager: EntityManager): Promise<void> => manager.clear(LoadedList);
