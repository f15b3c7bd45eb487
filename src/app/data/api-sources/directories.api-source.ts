import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import { type TreeCollectionItem, type TreePage } from '@app/models/tree-page';

/** An entry as the server sends it. */
export type ServerDirectoryItem = Omit<TreeCollectionItem, 'value' | 'is_parent'> & {
  value: number | string;
  is_parent?: boolean | null;
};

/** The lists from which custom fields take their values. */
@Injectable({ providedIn: 'root' })
export class DirectoriesApiSource {
  private readonly reader = inject(ApiReader);

  async getCollection(code: string, params: object = {}): Promise<TreePage | undefined> {
    const path = `directories/${encodeURIComponent(code)}`;
    const page = await this.reader.get<TreePage<ServerDirectoryItem>>(path, params);
    if (!page) return undefined;
    return { ...page, collection: page.collection.map(toTreeItem) };
  }
}

export function toTreeItem(item: ServerDirectoryItem): TreeCollectionItem {
  return { ...item, value: String(item.value), is_parent: item.is_parent ? 't' : 'f' };
}
