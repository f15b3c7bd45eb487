import { inject, Injectable, Injector } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import type {
  OpenStatusForm,
  StatusChangeRetryDependencies,
} from '@app/models/offline-actions/issue-status-change.async-action';
import type { TimeEntryRetryDependencies } from '@app/models/offline-actions/time-entry-create.async-action';
import { ModalController } from '@ionic/angular/modal-controller';
import { AsyncActionsQueue } from './async-actions.queue';
import { CORRECTION_FORMS } from './correction-forms';

/** Sends a queued action again or lets the agent change it. */
@Injectable({ providedIn: 'root' })
export class AsyncActionsRetryService {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly session = inject(SignedInSession);
  private readonly injector = inject(Injector);

  /** Opens the action's form first if the agent must correct something. */
  async handleRetry(action: AsyncAction): Promise<void> {
    if (!action.canResolveForRetry) return this.asyncActionsQueue.reload(action);
    const corrected = await this.correct(action);
    if (corrected) this.asyncActionsQueue.replace(corrected, action.id);
  }

  /** Lets the agent change an action that has not been sent. It stays stored while its form is open. */
  async handleEdit({ id }: AsyncAction): Promise<void> {
    const { ended } = this.session;
    const action = this.asyncActionsQueue.detach({ id });
    if (!action) return;

    let edited: AsyncAction | undefined;
    try {
      edited = await this.correct(action);
    } finally {
      // After a sign-out the action stays stored, and its agent finds it at the next sign-in.
      if (!ended.aborted) this.asyncActionsQueue.add(edited ?? afresh(action), action);
    }
  }

  getDependencies({
    type,
  }: Pick<AsyncAction, 'type'>): TimeEntryRetryDependencies | StatusChangeRetryDependencies | undefined {
    switch (type) {
      case AsyncActionType.TIME_ENTRY_CREATE: {
        const { newTimeEntryModal } = this.injector.get(CORRECTION_FORMS);
        return { modalCtrl: this.injector.get(ModalController), newTimeEntryModal };
      }
      case AsyncActionType.ISSUE_STATUS_CHANGE:
        return {
          openStatusModalUseCase: this.openStatusModalUseCase(),
          issuesRepository: this.injector.get(IssuesRepository),
          loader: this.injector.get(LoaderProvider),
        };
      default:
        return undefined;
    }
  }

  /** The form opens after its ticket has loaded, and only if the agent is still on the same page. */
  private openStatusModalUseCase(): OpenStatusForm {
    const left = this.injector.get(OpenScreen).signal;
    return {
      execute: async (...form) => {
        const useCase = await this.injector.get(CORRECTION_FORMS).openStatusModalUseCase();
        return left.aborted ? undefined : this.injector.get(useCase).execute(...form);
      },
    };
  }

  private correct(action: AsyncAction): Promise<AsyncAction | undefined> {
    return action.resolveForRetry(this.getDependencies(action) as never) as Promise<AsyncAction | undefined>;
  }
}

const afresh = (action: AsyncAction): AsyncAction =>
  action.again().with({ abortController: new AbortController() });
