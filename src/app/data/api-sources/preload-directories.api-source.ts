import { Injectable } from '@angular/core';
import type { TreePage } from '@app/models/tree-page';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { type ServerDirectoryItem, toTreeItem } from './directories.api-source';
import { PreloadApiSourceBase } from './preload.api-source.base';

@Injectable({ providedIn: 'root' })
export class PreloadDirectoriesApiSource extends PreloadApiSourceBase {
  async getDirectoryPage(code: string, params: object = {}): Promise<HttpClientResult<TreePage>> {
    const path = `directories/${encodeURIComponent(code)}`;
    const result = await this.preload<TreePage<ServerDirectoryItem>>(path, params);
    if (!result.success) return result;
    return { ...result, data: { ...result.data, collection: result.data.collection.map(toTreeItem) } };
  }
}
