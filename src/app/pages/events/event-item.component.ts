import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  signal,
  type WritableSignal,
} from '@angular/core';
import { OpenScreen } from '@app/core/ui/open-screen';
import { isDoneWithin } from '@app/data/repositories/is-done-within';
import type { IssueEvent } from '@app/models/issue-with-events';
import { FromListTransitionsService } from '@app/services/notifications/from-list-transitions.service';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EventStateIconComponent } from './event-state-icon.component';
import { EventsFeedViewModel } from './events-feed.view-model';

/** The longest wait, before the ticket opens, for the server to set the notification as read. */
const PATIENCE_MS = 3000;

/** A notification with its two switches, done and read. Its text is the content. */
@Component({
  selector: 'app-event-item',
  imports: [EventStateIconComponent, LibBubblesLoaderComponent, TranslatePipe],
  host: { '[class.unread]': '!event().read', 'data-testid': 'event' },
  template: `
    <button type="button" class="body" data-testid="open-event" (click)="openEvent()"><ng-content /></button>
    <button
      type="button"
      class="mark"
      data-testid="execution"
      [attr.aria-label]="'pages.events.filters.completed' | translate"
      [attr.aria-pressed]="event().executionState === 'completed'"
      (click)="toggleExecutionState()"
    >
      @if (isExecutionStateLoading()) {
        <lib-bubbles-loader [size]="20" />
      } @else {
        <event-state-icon [state]="event().executionState ?? 'nothing-to-do'" />
      }
    </button>
    <button
      type="button"
      class="mark"
      data-testid="read"
      [attr.aria-label]="'pages.events.read-mark' | translate"
      [attr.aria-pressed]="event().read"
      (click)="toggleReadState()"
    >
      @if (isReadLoading()) {
        <lib-bubbles-loader [size]="20" />
      } @else {
        <event-state-icon [state]="event().read ? 'read' : 'unread'" />
      }
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
    }
    button {
      min-height: var(--tap-target);
    }
    .mark {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
    }
    .body {
      flex: 1;
      min-width: 0;
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventItemComponent {
  private readonly openScreen = inject(OpenScreen);
  private readonly transitions = inject(FromListTransitionsService);
  private readonly vm = inject(EventsFeedViewModel);

  readonly event = input.required<IssueEvent>();

  protected readonly isReadLoading = signal(false);
  protected readonly isExecutionStateLoading = signal(false);
  private readonly isOpening = signal(false);

  protected toggleReadState(): Promise<void> {
    return once(this.isReadLoading, () => this.vm.toggleEventReadState(this.event()));
  }

  protected toggleExecutionState(): Promise<void> {
    return once(this.isExecutionStateLoading, () => this.vm.toggleEventExecutionState(this.event()));
  }

  /** The ticket opens even if the server fails, but not after the agent has gone to another page. */
  protected openEvent(): Promise<void> {
    return once(this.isOpening, async () => {
      const left = this.openScreen.signal;
      if (!this.event().read) {
        const marking = once(this.isReadLoading, () => this.vm.readEvent(this.event()));
        await isDoneWithin(marking, PATIENCE_MS);
      }
      if (!left.aborted) await this.transitions.openPage(this.event());
    });
  }
}

/** Ignores a second tap while the work of the first one runs. */
async function once(isRunning: WritableSignal<boolean>, work: () => Promise<void>): Promise<void> {
  if (isRunning()) return;
  isRunning.set(true);
  try {
    await work();
  } finally {
    isRunning.set(false);
  }
}
