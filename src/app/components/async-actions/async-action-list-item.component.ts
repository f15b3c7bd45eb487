import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActionErrorAlertComponent } from '@app/components/action-error-alert/action-error-alert.component';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import type { ActionStream, AsyncAction } from '@app/services/offline-actions/actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/services/offline-actions/actions/async-action.base';
import { AsyncActionsRetryService } from '@app/services/offline-actions/async-actions-retry.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { ErrorsAlertService } from '@app/services/offline-actions/errors-alert.service';
import { NavController } from '@ionic/angular/nav-controller';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { RefreshOutline24IconComponent } from '@kit/icons/refresh-outline-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { ChecklistCheckItemComponent } from './checklist-check-item.component';
import { CommentCreateItemComponent } from './comment-create-item.component';
import { IssueParameterEditItemComponent } from './issue-parameter-edit-item.component';
import { StatusChangeItemComponent } from './status-change-item.component';
import { TimeEntryCreateItemComponent } from './time-entry-create-item.component';

/** One action of the queue: what becomes of it, what it changes, and what the agent can still do about it. */
@Component({
  selector: 'app-async-action-list-item',
  imports: [
    ActionErrorAlertComponent,
    AsyncActionStateIndicatorComponent,
    ChecklistCheckItemComponent,
    CommentCreateItemComponent,
    HumanDatetimePipe,
    IssueParameterEditItemComponent,
    LibBadgeComponent,
    MoreVerticalIconComponent,
    StatusChangeItemComponent,
    TimeEntryCreateItemComponent,
    TranslatePipe,
  ],
  host: { '[class.failed]': 'failure()' },
  templateUrl: './async-action-list-item.component.html',
  styleUrl: './async-action-list-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AsyncActionListItemComponent {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly asyncActionsRetryService = inject(AsyncActionsRetryService);
  private readonly errorsAlertService = inject(ErrorsAlertService);
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly navController = inject(NavController);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  readonly actionSubject = input.required<ActionStream>();

  protected readonly Type = AsyncActionType;
  protected readonly action = toSignal(
    toObservable(this.actionSubject).pipe(switchMap((action$) => action$)),
  );
  protected readonly failure = computed(() => {
    const action = this.action();
    if (action?.state !== AsyncActionState.ERROR) return undefined;
    const { header } = this.errorsAlertService.resolveErrorContent(action);
    return { header, reason: this.errorsAlertService.serversWords(action) };
  });
  private readonly errorAlert = viewChild.required(ActionErrorAlertComponent);

  private optionsPopover?: HTMLIonPopoverElement;

  constructor() {
    this.destroyRef.onDestroy(() => void this.optionsPopover?.dismiss());
  }

  protected async openActions(event: Event): Promise<void> {
    this.optionsPopover = await this.actionsPopoverController.open(event, this.options());
    // The server may have taken the action while its menu opened.
    if (this.destroyRef.destroyed) await this.optionsPopover.dismiss();
  }

  protected handleActionStateClick(): void {
    const { value } = this.actionSubject();
    if (value.state === AsyncActionState.ERROR) this.errorAlert().explain(value);
  }

  protected goToIssuePage({ issueSequentialId }: AsyncAction): void {
    void this.navController.navigateForward(['/issues', issueSequentialId]);
  }

  private options(): PopoverAction[] {
    const resend: PopoverAction = {
      icon: RefreshOutline24IconComponent,
      title: this.text('resend'),
      handler: () => this.asyncActionsRetryService.handleRetry(this.actionSubject().value),
    };
    const cancelSending: PopoverAction = {
      icon: CancelOutline24IconComponent,
      title: this.text('cancel-sending'),
      type: 'critic',
      handler: () => this.asyncActionsQueue.remove(this.actionSubject().value),
    };
    const hasFailed = this.actionSubject().value.state === AsyncActionState.ERROR;
    return hasFailed ? [resend, cancelSending] : [cancelSending];
  }

  private text(option: string): string {
    return this.translate.instant(`pages.async-actions.action-options.${option}`) as string;
  }
}
