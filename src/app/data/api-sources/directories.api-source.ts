import { inject, Injectable } from '@angular/core';
import { type TreeCollectionItem, type TreePage } from '@app/models/tree-page';
import { HttpClientService } from '@kit/http/http-client.service';

/** An entry as the server sends it. */
export type ServerDirectoryItem = Omit<TreeCollectionItem, 'value' | 'is_parent'> & {
  value: number | string;
  is_parent?: boolean | null;
};

/** The lists from which custom fields take their values. */
@Injectable({ providedIn: 'root' })
export class DirectoriesApiSource {
  private readonly httpClientService = inject(HttpClientService);

  async getCollection(code: string, params: object = {}): Promise<TreePage | undefined> {
    const path = `directories/${encodeURIComponent(code)}`;
    const { data } = await this.httpClientService.get<TreePage<ServerDirectoryItem>>(path, params);
    if (!data) return undefined;
    return { collection: data.collection.map(toTreeItem), page: data.page, is_last_page: data.is_last_page };
  }
}

export function toTreeItem(item: ServerDirectoryItem): TreeCollectionItem {
  return { ...item, value: String(item.value), is_parent: item.is_parent ? 't' : 'f' };
}
