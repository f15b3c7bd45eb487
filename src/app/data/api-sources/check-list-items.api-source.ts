import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { CheckListItem, RequiredStatus } from '@app/models/check-list-item';
import type { ServerRecord } from '@app/models/reference';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';

export interface UpdatedItemAnswer {
  updatedItem?: CheckListItem;
  errors?: unknown;
  /** The item was checked or unchecked by somebody else meanwhile. */
  state_mismatch_error?: unknown;
}

export interface CheckListFormParams {
  final_statuses?: RequiredStatus[];
}

const MAKES_NEW = { makesNew: true };

@Injectable({ providedIn: 'root' })
export class CheckListItemsApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);

  getCheckListItems(ticket: number): Promise<HttpClientResult<CheckListItem[]>> {
    return this.httpClientService.get(`issues/${ticket}/check_lists/items`);
  }

  getRequiredForStatusCheckListItems(
    ticket: number,
    statusId: number,
  ): Promise<BodyOrNothing<CheckListItem[]>> {
    return this.requestService.get(`issues/${ticket}/statuses/${statusId}/check_lists/required_items`);
  }

  getCheckListItem(ticket: number, item: number): Promise<BodyOrNothing<CheckListItem>> {
    return this.requestService.get(`issues/${ticket}/check_lists/items/${item}`);
  }

  getCheckListFormParams(ticket: number): Promise<BodyOrNothing<CheckListFormParams>> {
    return this.requestService.get(`issues/${ticket}/check_lists/items/new`);
  }

  editCheckListItem(ticket: number, item: number): Promise<BodyOrNothing<CheckListItem>> {
    return this.requestService.get(`issues/${ticket}/check_lists/items/${item}/edit`);
  }

  createCheckListItem(ticket: number, body: object): Promise<BodyOrNothing<ServerRecord>> {
    const options = { tellsRefusal: false, context: MAKES_NEW };
    return this.requestService.post(`issues/${ticket}/check_lists/items`, body, options);
  }

  updateCheckListItem(ticket: number, item: number, body: object): Promise<BodyOrNothing<UpdatedItemAnswer>> {
    return this.requestService.patch(`issues/${ticket}/check_lists/item_updates/${item}`, body, {
      tellsRefusal: false,
    });
  }

  duplicateCheckListItem(ticket: number, item: number): Promise<BodyOrNothing<ServerRecord>> {
    return this.requestService.post(
      `issues/${ticket}/check_lists/items/${item}/duplicates`,
      {},
      { context: MAKES_NEW },
    );
  }

  toggleCheckedCheckListItem(
    ticket: number,
    item: number,
    body: object,
    options?: HttpClientRequestOptions,
  ): Promise<HttpClientResult<UpdatedItemAnswer>> {
    return this.httpClientService.patch(`issues/${ticket}/check_lists/items/${item}`, body, options);
  }

  destroyCheckListItem(ticket: number, item: number): Promise<BodyOrNothing<ServerRecord>> {
    return this.requestService.delete(`issues/${ticket}/check_lists/items/${item}`, {
      tellsRefusal: false,
      ifGone: {},
    });
  }

  /** The list stands inside another one. */
  getRequiredStatusesForCheckList(): Promise<BodyOrNothing<[RequiredStatus[]]>> {
    return this.requestService.get('collections/issues/check_lists/required_statuses');
  }
}
