import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  signal,
  type WritableSignal,
} from '@angular/core';
import type { IssueEvent } from '@app/models/issue-with-events';
import { FromListTransitionsService } from '@app/services/notifications/from-list-transitions.service';
import { Bookmark24IconComponent } from '@kit/icons/bookmark-24-icon.component';
import { DoneCircle16IconComponent } from '@kit/icons/done-circle-16-icon.component';
import { MailOpen24IconComponent } from '@kit/icons/mail-open-24-icon.component';
import { MailOutline24IconComponent } from '@kit/icons/mail-outline-24-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { EventContentComponent } from './event-content.component';
import { EventsViewModel } from './events.view-model';

/** One notification, with its two marks: read, and done. */
@Component({
  selector: 'app-event-item',
  imports: [
    Bookmark24IconComponent,
    DoneCircle16IconComponent,
    EventContentComponent,
    HumanDatetimePipe,
    LibBubblesLoaderComponent,
    MailOpen24IconComponent,
    MailOutline24IconComponent,
    TranslatePipe,
  ],
  host: { '[class.unread]': '!event().read', 'data-testid': 'event' },
  templateUrl: './event-item.component.html',
  styleUrl: './event-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventItemComponent {
  private readonly transitions = inject(FromListTransitionsService);
  private readonly vm = inject(EventsViewModel);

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

  /** The ticket opens also when the server could not mark the notification. */
  protected openEvent(): Promise<void> {
    return once(this.isOpening, async () => {
      if (!this.event().read) await once(this.isReadLoading, () => this.vm.readEvent(this.event()));
      await this.transitions.openPage(this.event());
    });
  }
}

/** Takes no second tap while the work of the first runs. */
async function once(isRunning: WritableSignal<boolean>, work: () => Promise<void>): Promise<void> {
  if (isRunning()) return;
  isRunning.set(true);
  try {
    await work();
  } finally {
    isRunning.set(false);
  }
}
