import { Injectable } from '@angular/core';
import type { ChangeKind } from '@app/core/records/record-changes';
import type { IssueService } from '@app/models/issue-service';
import type {
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import { filter, map, Subject, type Subscription } from 'rxjs';

/** The channels, each with the type of its values. */
export interface AppEvents {
  /** The ticket's card loads again when the agent returns to it. */
  'outdated:issue_item': void;
  'outdated:equipment_card': void;
  'outdated:maintenance_entity_card': void;
  /** The answer to a change got lost, and the change may have been made. */
  'unanswered:change': void;
  'changed:issue_service': IssueService;
  /** The number of the line. */
  'removed:issue_service': number;
  'created:record': ChangeKind;
  /** The number of the ticket. */
  'created:writing_offs': number;
  /** With the number of the ticket, if the document was made for one. */
  'created:document': { document: MaterialAssetsDocument; issueNumber?: number };
  'changed:document_item': { documentNumber: number; item: MaterialAssetsDocumentItem };
  /** The `id` of the item. */
  'removed:document_item': number;
  /** The number of the document, whose contents only the server knows now. */
  'outdated:document_contents': number;
}

type Channel = keyof AppEvents;

/** Tells open screens of changes made elsewhere. Events are not stored: a screen that opens later doesn't get them. */
@Injectable({ providedIn: 'root' })
export class EventsBus {
  private readonly events = new Subject<{ channel: Channel; value: unknown }>();

  subscribe<C extends Channel>(channel: C, handler: (value: AppEvents[C]) => void): Subscription {
    const ofChannel = this.events.pipe(
      filter((event) => event.channel === channel),
      map(({ value }) => value as AppEvents[C]),
    );
    return ofChannel.subscribe(handler);
  }

  publish<C extends Channel>(channel: C, ...[value]: AppEvents[C] extends void ? [] : [AppEvents[C]]): void {
    this.events.next({ channel, value });
  }
}
