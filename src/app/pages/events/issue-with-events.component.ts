import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { ClientNamePresenterComponent } from '@app/components/name-presenters/client-name-presenter.component';
import { ToastsService } from '@app/core/ui/toasts.service';
import type { IssueWithEvents } from '@app/models/issue-with-events';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EventContentComponent } from './event-content.component';
import { EventItemComponent } from './event-item.component';
import { EventStateIconComponent } from './event-state-icon.component';
import { EventsFeedViewModel } from './events-feed.view-model';
import { EventsFooterComponent } from './events-footer.component';

/** A ticket of the feed with its notifications, newest first. */
@Component({
  selector: 'app-issue-with-events',
  imports: [
    ClientNamePresenterComponent,
    EventContentComponent,
    EventItemComponent,
    EventsFooterComponent,
    EventStateIconComponent,
    HumanDatetimePipe,
    LibBadgeComponent,
    LibBubblesLoaderComponent,
    TranslatePipe,
  ],
  host: { class: 'surface-card' },
  templateUrl: './issue-with-events.component.html',
  styleUrl: './issue-with-events.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueWithEventsComponent {
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(EventsFeedViewModel);

  readonly issue = input.required<IssueWithEvents>();

  protected readonly isFolded = signal(false);
  protected readonly isReadLoading = signal(false);

  protected async readIssueEvents(): Promise<void> {
    if (this.isReadLoading()) return;
    this.isReadLoading.set(true);
    try {
      if (!(await this.vm.readIssueEvents(this.issue().id))) return;
      const message = this.translate.instant('pages.events.events-read-success') as string;
      await this.toastsService.showActionCompleteToast({ message });
    } finally {
      this.isReadLoading.set(false);
    }
  }
}
