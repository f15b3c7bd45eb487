import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActionErrorAlertComponent } from '@app/components/action-error-alert/action-error-alert.component';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import type { ActionStream, AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { ErrorsAlertService } from '@app/services/offline-actions/errors-alert.service';
import { NavController } from '@ionic/angular/nav-controller';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { ChecklistCheckItemComponent } from './checklist-check-item.component';
import { CommentCreateItemComponent } from './comment-create-item.component';
import { IssueParameterEditItemComponent } from './issue-parameter-edit-item.component';
import { StatusChangeItemComponent } from './status-change-item.component';
import { TimeEntryCreateItemComponent } from './time-entry-create-item.component';

/** One queued action: its state, what it changes, and its menu. */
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
  providers: [QueuedActionMenu],
  host: { class: 'surface-card', '[class.failed]': 'failure()' },
  templateUrl: './async-action-list-item.component.html',
  styleUrl: './async-action-list-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AsyncActionListItemComponent {
  private readonly errorsAlertService = inject(ErrorsAlertService);
  private readonly navController = inject(NavController);
  private readonly menu = inject(QueuedActionMenu);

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

  protected async openActions(event: Event): Promise<void> {
    await this.menu.open(event, () => this.actionSubject().value);
  }

  protected handleActionStateClick(): void {
    const { value } = this.actionSubject();
    if (value.state === AsyncActionState.ERROR) this.errorAlert().explain(value);
  }

  protected goToIssuePage({ issueSequentialId }: AsyncAction): void {
    void this.navController.navigateForward(['/issues', issueSequentialId]);
  }
}
