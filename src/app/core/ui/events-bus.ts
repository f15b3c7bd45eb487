import { Injectable } from '@angular/core';
import type { IssueService } from '@app/models/issue-service';
import type {
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import { filter, map, Subject, type Subscription } from 'rxjs';

/** What is told on each channel. */
export interface AppEvents {
  /** A ticket's card loads anew when the agent returns to it. */
  'outdated:issue_item': void;
  'outdated:equipment_card': void;
  'outdated:maintenance_entity_card': void;
  /** A change got no answer, and may have been made. */
  'unanswered:change': void;
  'changed:issue_service': IssueService;
  /** The line's number. */
  'removed:issue_service': number;
  /** The ticket's number. */
  'created:writing_offs': number;
  /** With the ticket's number, if it was made for one. */
  'created:document': { document: MaterialAssetsDocument; issueNumber?: number };
  'changed:document_item': { documentNumber: number; item: MaterialAssetsDocumentItem };
  /** The item's `id`. */
  'removed:document_item': number;
  /** The document's number. Only the server knows what it holds now. */
  'outdated:document_contents': number;
}

type Channel = keyof AppEvents;

/** Tells screens of changes made elsewhere. Nothing is kept: only who listens at that moment hears it. */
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
