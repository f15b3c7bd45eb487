import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { isSameItem } from '@app/core/shared/comparison';
import { DirectoriesApiSource } from '@app/data/api-sources/directories.api-source';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import { type TreeCollectionItem, type TreePage } from '@app/models/tree-page';
import { TranslateService } from '@ngx-translate/core';
import { ServerOrLocal } from './server-or-local';

/** `path` and page matter only to the server: the copy has a level in one page. */
interface DirectoryRequest {
  search?: string;
  parent_id?: string;
  /** Puts an entry for "no value" in front of the top level. */
  include_blank?: 'true';
}

/** The lists from which custom fields take their values. */
@Injectable({ providedIn: 'root' })
export class DirectoriesRepository {
  private readonly directoriesApiSource = inject(DirectoriesApiSource);
  private readonly directoriesDbSource = inject(DirectoriesDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);
  private readonly translate = inject(TranslateService);

  /**
   * Offline the phone's copy returns a whole level as one page.
   *
   * @param seen collects the server's entries, to be stored by `persistSnapshot`.
   */
  getCollection(
    code: string,
    request: DirectoryRequest,
    seen: TreeCollectionItem[],
  ): Promise<Reading<TreePage>> {
    return this.serverOrLocal.read({
      apiCall: () => this.directoriesApiSource.getCollection(code, request),
      saver: ({ collection }) => accumulate(seen, collection),
      fallback: () => this.loadFromLocalDb(code, request),
    });
  }

  /** Stores the entries that the agent has seen of a directory. */
  async persistSnapshot(code: string, seen: readonly TreeCollectionItem[], name?: string): Promise<void> {
    await this.directoriesDbSource.save(code, seen, name);
  }

  /** Returns nothing when the phone has no copy of the directory. */
  private async loadFromLocalDb(code: string, request: DirectoryRequest): Promise<TreePage | undefined> {
    const directory = await this.directoriesDbSource.findByCode(code);
    if (!directory) return undefined;
    const { items } = directory;
    const isTop = !request.search && !request.parent_id;
    const blank = isTop && request.include_blank ? [this.blankItem()] : [];
    return { collection: [...blank, ...levelOf(items, request)], page: 1, is_last_page: true };
  }

  private blankItem(): TreeCollectionItem {
    const title = this.translate.instant('defaults.not-mentioned-brackets') as string;
    return { value: '', code: '', title, type: 'item', is_parent: 'f', fullpath: [] };
  }
}

/** An entry without a code can't be found again later. */
function accumulate(seen: TreeCollectionItem[], items: readonly TreeCollectionItem[]): void {
  for (const item of items) {
    if (item.code && !seen.some((other) => isSameItem(other, item))) seen.push(item);
  }
}

/** A directory is stored as a flat list, each entry with its path. */
function levelOf(
  items: readonly TreeCollectionItem[],
  { search, parent_id }: DirectoryRequest,
): TreeCollectionItem[] {
  if (search) {
    const searched = search.toLowerCase();
    return items.filter(({ title }) => title.toLowerCase().includes(searched));
  }
  // Some ids are numbers, others are texts.
  if (parent_id) return items.filter(({ fullpath }) => String(fullpath?.at(-2)?.id) === String(parent_id));
  return items.filter(({ fullpath = [] }) => fullpath.length <= 1);
}
