import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import { SelfObserverToggleUseCase } from '@app/services/issues/use-cases/self-observer-toggle.use-case';
import { Favorite24IconComponent } from '@kit/icons/favorite-24-icon.component';
import { FavoriteOutlineIconComponent } from '@kit/icons/favorite-outline-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Makes the agent an observer of the ticket, or ends that. The server decides whether an observer may stop. */
@Component({
  selector: 'app-self-observe-issue',
  imports: [Favorite24IconComponent, FavoriteOutlineIconComponent, TranslatePipe],
  providers: [SelfObserverToggleUseCase],
  template: `
    <button
      type="button"
      [class.active]="isUserObserver()"
      [class.muted]="isUserObserver() && !canSetSelfAsObserver()"
      [attr.aria-pressed]="isUserObserver()"
      [attr.aria-label]="'components.issue-item.observe' | translate"
      (click)="observeIssue($event)"
    >
      @if (isUserObserver()) {
        <favorite-24-icon width="24" height="24" />
      } @else {
        <favorite-outline-icon width="24" height="24" />
      }
    </button>
  `,
  styleUrl: './self-action.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelfObserveIssueComponent {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly selfObserverToggleUseCase = inject(SelfObserverToggleUseCase);

  readonly activitySource = input.required<ActivitySource>();
  readonly issue = input.required<Issue>();
  readonly isUserObserver = input(false);
  readonly canSetSelfAsObserver = input(false);

  /** Stopped, since a tap on the card below opens the ticket. */
  async observeIssue(event: Event): Promise<void> {
    event.stopPropagation();
    if (!this.networkService.hasConnection(true)) return;
    await this.loaderProvider.during(() => this.selfObserverToggleUseCase.execute(this.issue()));
  }
}
