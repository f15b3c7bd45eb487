import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { IssueEvent } from '@app/models/issue-with-events';
import { FromListTransitionsService } from '@app/services/notifications/from-list-transitions.service';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { EventsFeedViewModel } from '../events-redesign/events-feed.view-model';
import { EventIconComponent } from './event-icon.component';
import { EventStateIconComponent } from './event-state-icon.component';

/** One notification on one line. */
@Component({
  selector: 'event-item',
  imports: [EventIconComponent, EventStateIconComponent, HumanDatetimePipe, TranslatePipe],
  host: { '[class.unread]': '!event().read', '[class.done]': 'isCompleted()', 'data-testid': 'event' },
  template: `
    <button type="button" class="body" data-testid="open-event" (click)="openEvent()">
      <event-icon [eventType]="event().eventType" />
      <span>
        <time>{{ event().createdAt | humanDatetime: 'calendar' }}</time>
        <span class="message">{{ event().eventMessage }}</span>
      </span>
    </button>
    <button
      type="button"
      data-testid="read"
      [attr.aria-label]="'pages.events.read-mark' | translate"
      [attr.aria-pressed]="event().read"
      (click)="changeReadState()"
    >
      <event-state-icon [state]="event().read ? 'read' : 'unread'" />
    </button>
    @if (event().executionState; as state) {
      <button
        type="button"
        data-testid="execution"
        [attr.aria-label]="'pages.events.filters.completed' | translate"
        [attr.aria-pressed]="isCompleted()"
        (click)="changeExecutionState()"
      >
        <event-state-icon [state]="state" />
      </button>
    } @else {
      <span class="nothing-to-do"></span>
    }
  `,
  styles: `
    :host {
      display: flex;
      border-top: 1px solid var(--line-faint);
    }
    button {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
      min-height: var(--tap-target);
      padding: 0;
      background: none;
      color: inherit;
      font: inherit;
    }
    .nothing-to-do {
      flex: none;
      width: 40px;
    }
    .body {
      display: flex;
      flex: 1;
      gap: 10px;
      min-width: 0;
      padding: 8px 0;
      text-align: start;
    }
    .message {
      overflow-wrap: anywhere;
    }
    time {
      display: block;
      color: var(--TEXT_FAINT_ON_LIGHT);
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
    }
    :host(.unread) .message {
      font-weight: 600;
    }
    :host(.done) .message {
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LegacyEventItemComponent {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly transitions = inject(FromListTransitionsService);
  private readonly vm = inject(EventsFeedViewModel);

  readonly event = input.required<IssueEvent>();

  protected isCompleted(): boolean {
    return this.event().executionState === 'completed';
  }

  /** The ticket opens also when the server could not mark the notification. */
  protected async openEvent(): Promise<void> {
    if (!this.event().read) await this.loaderProvider.during(() => this.vm.readEvent(this.event()));
    await this.transitions.openPage(this.event());
  }

  /** The server switches the state, so one that was read becomes unread again. */
  protected changeReadState(): Promise<void> {
    return this.loaderProvider.during(() => this.vm.toggleEventReadState(this.event()));
  }

  protected changeExecutionState(): Promise<void> {
    return this.loaderProvider.during(() => this.vm.toggleEventExecutionState(this.event()));
  }
}
