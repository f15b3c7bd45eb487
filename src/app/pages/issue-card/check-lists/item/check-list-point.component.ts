import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { QueuedActionButtonComponent } from '@app/components/async-action-state-indicator/queued-action-button.component';
import { NetworkService } from '@app/core/network/network.service';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { CheckListItem } from '@app/models/check-list-item';
import { FormattedDatePipe } from '@app/pipes/formatted-date.pipe';
import { FormattedSpentTimePipe } from '@app/pipes/formatted-spent-time.pipe';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { LibCheckboxComponent } from '@kit/fields/lib-checkbox.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { ErrorSquare24IconComponent } from '@kit/icons/error-square-24-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { CheckListItemActionsService } from '../check-list-item-actions.service';
import { CheckListPageViewModel } from '../check-list-page.view-model';
import { CheckPointUseCase } from '../check-point.use-case';
import { ParameterIconComponent } from '../parameters/parameter-icon.component';
import { hasParameterValues, parametersState } from '../point-parameters';

/** A point of the check list. Its box shows a queued check at once; everything else is what the server has. */
@Component({
  selector: 'app-check-list-point',
  imports: [
    Asterisk8IconComponent,
    ErrorSquare24IconComponent,
    FormattedDatePipe,
    FormattedSpentTimePipe,
    LibBubblesLoaderComponent,
    LibCheckboxComponent,
    LibIconButtonComponent,
    LongPressDirective,
    ParameterIconComponent,
    QueuedActionButtonComponent,
  ],
  templateUrl: './check-list-point.component.html',
  styleUrl: './check-list-point.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckListPointComponent {
  private readonly checkPointUseCase = inject(CheckPointUseCase);
  private readonly itemActions = inject(CheckListItemActionsService);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  protected readonly vm = inject(CheckListPageViewModel);

  readonly checkListItem = input.required<CheckListItem>();
  readonly itemPosition = input.required<string>();

  /** The newest queued check of this point. */
  protected readonly asyncAction = computed(() =>
    this.vm.pendingChecks().find(({ itemId }) => itemId === this.checkListItem().id),
  );
  protected readonly parameters = computed(() => parametersState(this.checkListItem(), this.asyncAction()));
  protected readonly isFailed = computed(() => {
    const { checked, completion_result, completion_options } = this.checkListItem();
    const chosen = completion_options?.find(({ id }) => id === this.asyncAction()?.completionOptionId);
    return chosen?.kind === 'failed' || (checked && completion_result === 'failed');
  });

  protected performItem(): void {
    void this.checkPointUseCase.performItem(this.checkListItem(), this.asyncAction());
  }

  protected showActions(event: Event): void {
    void this.itemActions.showActionsPopup(event, this.checkListItem(), this.asyncAction());
  }

  protected async showParameters(): Promise<void> {
    const item = this.checkListItem();
    if (!this.networkService.hasConnection(true) || !hasParameterValues(item)) return;
    const { ShowCheckListItemParametersModalComponent } =
      await import('../parameters/show-check-list-item-parameters-modal.component');
    await this.modalPages.show(ShowCheckListItemParametersModalComponent, {
      issueId: item.issue_sequential_id,
      itemId: item.id,
    });
  }
}
