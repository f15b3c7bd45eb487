import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { EventsFilter } from '@app/core/shared/events-filters.value-object';
import { Bookmark24IconComponent } from '@kit/icons/bookmark-24-icon.component';
import { DoneCircle16IconComponent } from '@kit/icons/done-circle-16-icon.component';
import { MailOpen24IconComponent } from '@kit/icons/mail-open-24-icon.component';
import { MailOutline24IconComponent } from '@kit/icons/mail-outline-24-icon.component';

/** The icon for the state of notifications. */
@Component({
  selector: 'event-state-icon',
  imports: [
    Bookmark24IconComponent,
    DoneCircle16IconComponent,
    MailOpen24IconComponent,
    MailOutline24IconComponent,
  ],
  host: { '[class]': 'state()' },
  template: `
    @switch (state()) {
      @case ('unread') {
        <mail-outline-24-icon [width]="size()" [height]="size()" />
      }
      @case ('read') {
        <mail-open-24-icon [width]="size()" [height]="size()" />
      }
      @case ('completed') {
        <done-circle-16-icon [width]="size()" [height]="size()" />
      }
      @default {
        <bookmark-24-icon [width]="size()" [height]="size()" />
      }
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    :host(.unread) {
      color: var(--warning);
    }
    :host(.executable) {
      color: var(--critical);
    }
    :host(.completed) {
      color: var(--accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventStateIconComponent {
  readonly state = input.required<EventsFilter['code'] | 'read' | 'nothing-to-do'>();
  readonly size = input(20);
}
