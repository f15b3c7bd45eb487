import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { IssueWithEvents } from '@app/models/issue-with-events';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EventsFeedViewModel } from '../events-redesign/events-feed.view-model';
import { ClientShortNamePipe } from './client-short-name.pipe';
import { EventStateIconComponent } from './event-state-icon.component';
import { LegacyEventItemComponent } from './legacy-event-item.component';

/** A ticket with its notifications, which can be folded away. */
@Component({
  selector: 'issue-item',
  imports: [
    ClientShortNamePipe,
    DotIndicatorIconComponent,
    Dropdown16IconComponent,
    EventStateIconComponent,
    LegacyEventItemComponent,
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

  protected readonly expanded = signal(true);
  protected readonly isLastPage = computed(
    () => this.issue().events.length >= this.issue().filteredEventsCount,
  );

  protected toggleExpanded(): void {
    this.expanded.update((expanded) => !expanded);
  }

  protected loadMoreEvents(): void {
    void this.loaderProvider.during(() => this.vm.loadMoreIssueEvents(this.issue().id));
  }

  protected readIssueEvents(): void {
    void this.loaderProvider.during(() => this.vm.readIssueEvents(this.issue().id));
  }
}
