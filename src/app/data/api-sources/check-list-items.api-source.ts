import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { CheckListItem, RequiredStatus } from '@app/models/check-list-item';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';

export interface UpdatedItemAnswer {
  updatedItem?: CheckListItem;
  /** Comes with a refusal when somebody else has checked or unchecked the item meanwhile. */
  state_mismatch_error?: unknown;
}

export interface CheckListFormParams {
  final_statuses?: RequiredStatus[];
}

/** The server's answer need not hold the new item. The form shows the reasons of a refusal itself. */
const MAKES_ITEM = { tellsRefusal: false, context: { makesNew: true } };

@Injectable({ providedIn: 'root' })
export class CheckListItemsApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);
  private readonly reader = inject(ApiReader);

  getCheckListItems(ticket: number): Promise<BodyOrNothing<CheckListItem[]>> {
    return this.reader.get(`issues/${ticket}/check_lists/items`);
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

  createCheckListItem(ticket: number, body: object): Promise<Outcome> {
    return this.requestService.post(`issues/${ticket}/check_lists/items`, body, MAKES_ITEM);
  }

  updateCheckListItem(ticket: number, item: number, body: object): Promise<Outcome<UpdatedItemAnswer>> {
    return this.requestService.patch(`issues/${ticket}/check_lists/item_updates/${item}`, body, {
      tellsRefusal: false,
    });
  }

  duplicateCheckListItem(ticket: number, item: number): Promise<Outcome> {
    return this.requestService.post(`issues/${ticket}/check_lists/items/${item}/duplicates`, {}, MAKES_ITEM);
  }

  toggleCheckedCheckListItem(
    ticket: number,
    item: number,
    body: object,
    options?: HttpClientRequestOptions,
  ): Promise<Outcome<ActionAnswer<UpdatedItemAnswer>>> {
    return this.httpClientService.patch(`issues/${ticket}/check_lists/items/${item}`, body, {
      ...options,
      isAnswer: Boolean,
      tellsRefusal: false,
    });
  }

  destroyCheckListItem(ticket: number, item: number): Promise<Outcome> {
    return this.requestService.delete(`issues/${ticket}/check_lists/items/${item}`, { tellsRefusal: false });
  }

  /** The list stands inside another one. */
  getRequiredStatusesForCheckList(): Promise<BodyOrNothing<[RequiredStatus[]]>> {
    return this.requestService.get('collections/issues/check_lists/required_statuses');
  }
}
