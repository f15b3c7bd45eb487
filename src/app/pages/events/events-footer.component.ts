import { ChangeDetectionStrategy, Component, computed, inject, input, model, signal } from '@angular/core';
import type { IssueWithEvents } from '@app/models/issue-with-events';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EventsFeedViewModel } from './events-feed.view-model';

/** Shows more notifications of a ticket, or hides them. Its content says something about the hidden ones. */
@Component({
  selector: 'app-events-footer',
  imports: [Dropdown16IconComponent, LibBubblesLoaderComponent, TranslatePipe],
  template: `
    @if (isFolded()) {
      <ng-content />
    } @else if (isNextPageLoading()) {
      <lib-bubbles-loader [size]="16" />
    } @else if (hasMoreEvents()) {
      <button type="button" data-testid="more-events" (click)="loadMoreEvents()">
        {{ 'pages.events.show-more' | translate }}<dropdown-16-icon width="16" height="16" />
      </button>
    }
    <button
      type="button"
      class="fold"
      data-testid="fold-events"
      [attr.aria-expanded]="!isFolded()"
      (click)="isFolded.set(!isFolded())"
    >
      {{ (isFolded() ? unfoldText() : foldText()) | translate
      }}<dropdown-16-icon width="16" height="16" [class.turned]="!isFolded()" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 16px;
      min-height: var(--tap-target);
    }
    button {
      display: inline-flex;
      align-items: center;
      justify-content: center;
      gap: 4px;
      min-height: var(--tap-target);
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    .fold {
      margin-left: auto;
    }
    .turned {
      rotate: 180deg;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventsFooterComponent {
  private readonly vm = inject(EventsFeedViewModel);

  readonly issue = input.required<IssueWithEvents>();
  readonly isFolded = model.required<boolean>();
  readonly foldText = input('defaults.collapse');
  readonly unfoldText = input('defaults.expand');

  protected readonly isNextPageLoading = signal(false);
  protected readonly hasMoreEvents = computed(
    () => this.issue().events.length < this.issue().filteredEventsCount,
  );

  protected async loadMoreEvents(): Promise<void> {
    this.isNextPageLoading.set(true);
    try {
      await this.vm.loadMoreIssueEvents(this.issue().id);
    } finally {
      this.isNextPageLoading.set(false);
    }
  }
}
