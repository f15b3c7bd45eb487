import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { IssueWithEvents } from '@app/models/issue-with-events';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { EventItemComponent } from '../events/event-item.component';
import { EventStateIconComponent } from '../events/event-state-icon.component';
import { EventsFeedViewModel } from '../events/events-feed.view-model';
import { EventsFooterComponent } from '../events/events-footer.component';
import { ClientShortNamePipe } from './client-short-name.pipe';
import { EventIconComponent } from './event-icon.component';

/** A ticket with its notifications, which can be folded away. */
@Component({
  selector: 'issue-item',
  imports: [
    ClientShortNamePipe,
    DotIndicatorIconComponent,
    EventIconComponent,
    EventItemComponent,
    EventsFooterComponent,
    EventStateIconComponent,
    HumanDatetimePipe,
    TranslatePipe,
  ],
  host: { class: 'surface-card' },
  templateUrl: './legacy-issue-item.component.html',
  styleUrl: './legacy-issue-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LegacyIssueItemComponent {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly vm = inject(EventsFeedViewModel);

  readonly issue = input.required<IssueWithEvents>();

  protected readonly isFolded = signal(false);

  protected readIssueEvents(): void {
    void this.loaderProvider.during(() => this.vm.readIssueEvents(this.issue().id));
  }
}
