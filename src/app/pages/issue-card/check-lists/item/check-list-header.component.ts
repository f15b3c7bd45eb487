import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import { checklistProgress, flattenChecklistTree } from '@app/core/shared/check-list-tree';
import type { CheckListItem } from '@app/models/check-list-item';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { RotatedStateDirective } from '@kit/directives/rotated-state.directive';
import { ArrowTriangleDownIconComponent } from '@kit/icons/arrow-triangle-down-icon.component';
import { CheckListCountersComponent } from '../check-list-counters.component';
import { CheckListItemActionsService } from '../check-list-item-actions.service';
import { CheckListPageViewModel } from '../check-list-page.view-model';
import { ExpandedHeaders } from '../expanded-headers';

/** The row that opens and closes a header of the check list. While closed it shows the state of the points below. */
@Component({
  selector: 'app-check-list-header',
  imports: [
    ArrowTriangleDownIconComponent,
    AsyncActionStateIndicatorComponent,
    CheckListCountersComponent,
    LongPressDirective,
    RotatedStateDirective,
  ],
  template: `
    <button
      type="button"
      longPress
      [attr.aria-expanded]="isExpanded()"
      (press)="showActions($event)"
      (click)="toggle()"
    >
      @if (!isExpanded()) {
        <span class="fill" [style.width.%]="checklistProgressPercent()"></span>
      }
      <arrow-triangle-down-icon width="16" height="16" [rotatedState]="isExpanded() ? 'opened' : 'closed'" />
      <span class="name">{{ itemPosition() }} {{ checkListItem().name }}</span>
      <app-check-list-counters [progress]="checklistProgress()" />
    </button>
    @if (!isExpanded() && asyncAction(); as action) {
      <app-async-action-state-indicator size="m" errorIconType="filled" [state]="action.state" />
    }
  `,
  styleUrl: './check-list-header.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckListHeaderComponent {
  private readonly expandedHeaders = inject(ExpandedHeaders);
  private readonly itemActions = inject(CheckListItemActionsService);
  private readonly vm = inject(CheckListPageViewModel);

  readonly checkListItem = input.required<CheckListItem>();
  readonly itemPosition = input.required<string>();
  readonly isExpanded = input.required<boolean>();

  private readonly descendants = computed(() => flattenChecklistTree(this.checkListItem().children));
  protected readonly checklistProgress = computed(() => checklistProgress(this.descendants()));
  protected readonly checklistProgressPercent = computed(() => {
    const { checked, total } = this.checklistProgress();
    return total && Math.trunc((100 * checked) / total);
  });
  /** The newest queued check of a point below this header. */
  protected readonly asyncAction = computed(() => {
    const ids = new Set(this.descendants().map(({ id }) => id));
    return this.vm.pendingChecks().find(({ itemId }) => ids.has(itemId));
  });

  protected toggle(): void {
    this.expandedHeaders.toggleHeaderMinimizedState(this.checkListItem().id);
  }

  protected showActions(event: Event): void {
    void this.itemActions.showActionsPopup(event, this.checkListItem(), this.asyncAction());
  }
}
