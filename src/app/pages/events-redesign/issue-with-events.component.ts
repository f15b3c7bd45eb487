import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { ClientNamePresenterComponent } from '@app/components/name-presenters/client-name-presenter.component';
import { ToastsService } from '@app/core/ui/toasts.service';
import type { IssueWithEvents } from '@app/models/issue-with-events';
import { Bookmark24IconComponent } from '@kit/icons/bookmark-24-icon.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { MailOutline24IconComponent } from '@kit/icons/mail-outline-24-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EventItemComponent } from './event-item.component';
import { EventsViewModel } from './events.view-model';

/** A ticket of the feed with its notifications, newest first. */
@Component({
  selector: 'app-issue-with-events',
  imports: [
    Bookmark24IconComponent,
    ClientNamePresenterComponent,
    Dropdown16IconComponent,
    EventItemComponent,
    LibBadgeComponent,
    LibBubblesLoaderComponent,
    MailOutline24IconComponent,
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
  private readonly vm = inject(EventsViewModel);

  readonly issue = input.required<IssueWithEvents>();

  protected readonly isEventsHidden = signal(false);
  protected readonly isReadLoading = signal(false);
  protected readonly isNextPageLoading = signal(false);
  protected readonly hasMoreEvents = computed(
    () => this.issue().events.length < this.issue().filteredEventsCount,
  );

  protected toggleEvents(): void {
    this.isEventsHidden.update((isHidden) => !isHidden);
  }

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

  protected async loadMoreEvents(): Promise<void> {
    if (this.isNextPageLoading()) return;
    this.isNextPageLoading.set(true);
    try {
      await this.vm.loadMoreIssueEvents(this.issue().id);
    } finally {
      this.isNextPageLoading.set(false);
    }
  }
}
