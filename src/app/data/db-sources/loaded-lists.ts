import { insertRows } from '@app/core/database/rows';
import { LoadedList } from '@app/data/entities/loaded-list.entity';
import type { EntityManager } from 'typeorm';

/*
 * Notes that a list was loaded, to tell an empty list from one that the phone never had. The note is written in the
 * same transaction as the list's rows.
 */

export function noteLoaded(manager: EntityManager, name: string): Promise<void> {
  return insertRows(manager, LoadedList, [{ name }]);
}

/** Returns the rows, or nothing when the list was never loaded. Earlier versions have stored rows without a note. */
export async function loadedRows<T>(
  manager: EntityManager,
  name: string,
  rows: T[],
): Promise<T[] | undefined> {
  return rows.length || (await manager.existsBy(LoadedList, { name })) ? rows : undefined;
}

/** After stored rows were deleted, their lists count as never loaded. */
export const forgetLoaded = (manager: EntityManager): Promise<void> => manager.clear(LoadedList);
