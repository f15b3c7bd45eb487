import { DestroyRef, inject, Injectable } from '@angular/core';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { AsyncActionsRetryService } from '@app/services/offline-actions/async-actions-retry.service';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { RefreshOutline24IconComponent } from '@kit/icons/refresh-outline-24-icon.component';
import { TranslateService } from '@ngx-translate/core';
import { ActionsPopoverController } from './actions-popover.controller';
import type { PopoverAction } from './popover-action';

type QueuedActionOption = 'resend' | 'cancel-sending' | 'edit';

const ICONS = {
  resend: RefreshOutline24IconComponent,
  'cancel-sending': CancelOutline24IconComponent,
  edit: PenOutline24IconComponent,
};

/** Only a failed action must be sent again by the agent. */
const usualOptions = ({ state }: AsyncAction): QueuedActionOption[] =>
  state === AsyncActionState.ERROR ? ['resend', 'cancel-sending'] : ['cancel-sending'];

/**
 * The menu of a queued action. Provide it in the component that shows the action: the menu then closes with the
 * component.
 */
@Injectable()
export class QueuedActionMenu {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly asyncActionsRetryService = inject(AsyncActionsRetryService);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  private popover?: HTMLIonPopoverElement;

  constructor() {
    this.destroyRef.onDestroy(() => void this.popover?.dismiss());
  }

  /** @param action returns the latest version of the action. */
  async open(event: Event, action: () => AsyncAction, options = usualOptions(action())): Promise<void> {
    this.popover = await this.actionsPopoverController.open(event, this.entries(action, options));
    // The server may have accepted the action while the menu was opening.
    if (this.destroyRef.destroyed) await this.popover.dismiss();
  }

  /** For a menu that has other entries too. */
  entries(action: () => AsyncAction, options = usualOptions(action())): PopoverAction[] {
    return options.map((option) => this.entry(option, action));
  }

  private entry(option: QueuedActionOption, action: () => AsyncAction): PopoverAction {
    return {
      icon: ICONS[option],
      title: this.translate.instant(`pages.async-actions.action-options.${option}`) as string,
      ...(option === 'cancel-sending' && { type: 'critic' }),
      handler: () => this.carryOut(option, action()),
    };
  }

  private carryOut(option: QueuedActionOption, action: AsyncAction): Promise<void> {
    switch (option) {
      case 'resend':
        return this.asyncActionsRetryService.handleRetry(action);
      case 'cancel-sending':
        return this.asyncActionsQueue.remove(action);
      case 'edit':
        return this.asyncActionsRetryService.handleEdit(action);
    }
  }
}
