import { Injectable } from '@angular/core';
import type { CheckListItem } from '@app/models/check-list-item';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { PreloadApiSourceBase } from './preload.api-source.base';

@Injectable({ providedIn: 'root' })
export class PreloadCheckListItemsApiSource extends PreloadApiSourceBase {
  getCheckListItems(ticket: number): Promise<HttpClientResult<CheckListItem[]>> {
    return this.preload(`issues/${ticket}/check_lists/items`);
  }
}
