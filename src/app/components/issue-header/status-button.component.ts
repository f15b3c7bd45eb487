import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import type { IssueStatus } from '@app/models/issue-status';
import { StatusesRepository } from '@app/data/repositories/statuses.repository';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { POPOVERS } from '@app/components/actions-popover/popovers';
import type { Reading } from '@app/core/records/reading';
import { closeOnAbort } from '@app/core/ui/close-on-abort';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ToastsService } from '@app/core/ui/toasts.service';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { TranslateService } from '@ngx-translate/core';
import { QueuedStatusComponent } from './queued-status.component';
import { StatusBadgeComponent } from './status-badge.component';
import { StatusesPopoverComponent } from './statuses-popover.component';

const FORBIDDEN = 'error-toasts.status-change-forbidden';

/** Shows a ticket's status and lets the agent choose the next one. While a change is queued, it shows that. */
@Component({
  selector: 'app-status-button',
  imports: [LibBubblesLoaderComponent, QueuedStatusComponent, StatusBadgeComponent],
  template: `
    @if (asyncAction(); as action) {
      <app-queued-status [action]="action" />
    } @else {
      <button
        type="button"
        data-testid="status-button"
        [attr.aria-busy]="isBusy()"
        (click)="showStatuses($event)"
      >
        <app-status-badge [status]="status()">
          <span [class.hidden]="isBusy()">{{ status().name }}</span>
          @if (isBusy()) {
            <lib-bubbles-loader class="loader" [size]="20" />
          }
        </app-status-badge>
      </button>
    }
  `,
  styles: `
    /* Keeps its height while a status change is waiting, so that nothing below it moves. */
    :host {
      display: inline-flex;
      align-items: center;
      min-width: 0;
      min-height: var(--tap-target);
    }
    button {
      display: inline-flex;
      align-items: center;
      min-width: 0;
      min-height: var(--tap-target);
    }
    /* Taps go to the whole button, because the list of statuses opens below the tapped element. */
    app-status-badge {
      position: relative;
      pointer-events: none;
    }
    .hidden {
      visibility: hidden;
    }
    .loader {
      position: absolute;
      inset: 0;
      margin: auto;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusButtonComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly openScreen = inject(OpenScreen);
  private readonly popoverController = inject(POPOVERS);
  private readonly statusesRepository = inject(StatusesRepository);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  readonly status = input.required<IssueStatus>();
  readonly issueSequentialId = input.required<number>();
  readonly canChangeStatus = input(false);
  readonly loading = input(false);
  /** The queued change of this ticket's status. */
  readonly asyncAction = input<IssueStatusChangeAsyncAction>();
  readonly statusSelected = output<IssueStatus>();

  private isAsking = false;
  /** Shows at once that the tap has worked, even when the server is slow. */
  private readonly isLoadingStatuses = signal(false);
  protected readonly isBusy = computed(() => this.loading() || this.isLoadingStatuses());

  /** Stopped, since a tap on the card below opens the ticket. */
  protected async showStatuses(event: Event): Promise<void> {
    event.stopPropagation();
    if (this.loading() || this.isAsking) return;
    if (!this.canChangeStatus()) return this.tell(FORBIDDEN);
    this.isAsking = true;
    try {
      const status = await this.chooseStatus(event);
      if (status && !this.destroyRef.destroyed) this.statusSelected.emit(status);
    } finally {
      this.isAsking = false;
    }
  }

  private async chooseStatus(event: Event): Promise<IssueStatus | undefined> {
    const left = this.openScreen.signal;
    const { value: statuses, isCopy } = await this.loadStatuses();
    // On another page the menu would seem to belong to another ticket.
    if (!statuses || left.aborted || this.destroyRef.destroyed) return undefined;
    if (!statuses.length) {
      await this.tell(isCopy ? 'modals.status-form.no-form' : FORBIDDEN);
      return undefined;
    }
    const popover = await this.popoverController.create({
      component: StatusesPopoverComponent,
      componentProps: { statuses },
      cssClass: 'actions-popover',
      event,
      reference: 'trigger',
      alignment: 'end',
      arrow: false,
    });
    await popover.present();
    closeOnAbort(popover, left);
    return (await popover.onDidDismiss<IssueStatus>()).data;
  }

  private async loadStatuses(): Promise<Reading<IssueStatus[]>> {
    this.isLoadingStatuses.set(true);
    try {
      return await this.statusesRepository.getStatuses(this.issueSequentialId());
    } finally {
      this.isLoadingStatuses.set(false);
    }
  }

  private tell(key: string): Promise<void> {
    return this.toastsService.showActionCompleteToast({ message: this.translate.instant(key) as string });
  }
}
