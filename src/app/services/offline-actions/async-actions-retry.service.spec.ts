import { TestBed } from '@angular/core/testing';
import { AsyncActionsDbSource } from './store/async-actions.db-source';
import { issueFake } from '@app/models/issue.fake';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { SqlService } from '@app/core/database/sql.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { comment, statusChange } from '@app/models/offline-actions/async-actions.fake';
import { AsyncActionsQueue } from './async-actions.queue';
import { AsyncActionsRetryService } from './async-actions-retry.service';
import { CORRECTION_FORMS } from './correction-forms';

describe('AsyncActionsRetryService', () => {
  const ticket = { number: 7, status: 'opened', points: [] };
  const phone = new ServerAndCopiesFake();
  let form: (action: AsyncAction) => Promise<AsyncAction | undefined>;
  let queue: AsyncActionsQueue;
  let service: AsyncActionsRetryService;
  let page: AbortController;

  class StatusForm {
    execute = (...fields: unknown[]) => form(fields[3] as AsyncAction);
  }

  beforeAll(() =>
    phone.providers.push(
      KIT_BINDINGS,
      StatusForm,
      {
        provide: CORRECTION_FORMS,
        useValue: { openStatusModalUseCase: () => Promise.resolve(StatusForm) },
      },
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
      { provide: OpenScreen, useFactory: () => page },
    ),
  );
  beforeEach(async () => {
    page = new AbortController();
    await phone.start();
    await TestBed.inject(AsyncActionsDbSource).clear();
    phone.answer = issueFake(7);
    [queue, service] = [TestBed.inject(AsyncActionsQueue), TestBed.inject(AsyncActionsRetryService)];
  });

  const shown = () => queue.actionsList.map(({ value }) => value);
  /** Writes take place one after another: when the last is done, all are. */
  const written = () => TestBed.inject(SqlService).transaction(() => Promise.resolve());
  const stored = async () => {
    await written();
    return (await TestBed.inject(AsyncActionsDbSource).getAll()).map(({ id }) => id).sort();
  };
  afterEach(written);

  const ids = (...actions: AsyncAction[]) => actions.map(({ id }) => id).sort();

  it('sends again as it is what needs no correction', async () => {
    const failed = comment(ticket, '', []).with({
      state: AsyncActionState.ERROR,
      errorCode: 'files_removed',
    });
    queue.add(failed);
    await service.handleRetry(failed);
    expect(shown()).toMatchObject([{ id: failed.id, state: 'queued', errorCode: 'files_removed' }]);
  });

  it('puts what the form gives into the place of a refused action, and nothing while the form gives nothing', async () => {
    const refused = statusChange(ticket, '', []).with({
      state: AsyncActionState.ERROR,
      errorCode: 'status_change_validation_error',
    });
    const newer = comment(ticket, '', []);
    queue.add(refused);
    queue.add(newer);
    form = () => Promise.resolve(undefined);
    await service.handleRetry(refused);
    expect(shown()).toEqual([newer, refused]);

    const corrected = statusChange(ticket, 'corrected', []);
    form = () => Promise.resolve(corrected);
    await service.handleRetry(refused);
    expect(shown()).toEqual([newer, corrected]);
    expect(await stored()).toEqual(ids(newer, corrected));
  });

  it('opens no form over the page to which the agent went on while the ticket was loading', async () => {
    const refused = statusChange(ticket, '', []).with({ errorCode: 'status_change_validation_error' });
    queue.add(refused);
    form = () => Promise.resolve(statusChange(ticket, 'corrected', []));
    const retry = service.handleRetry(refused);
    page.abort();
    await retry;
    expect(shown()).toEqual([refused]);
  });

  it('never loses an action that is being edited', async () => {
    const action = statusChange(ticket, '', []).with({ state: AsyncActionState.IN_PROGRESS });
    queue.add(action);
    queue.add(comment(ticket, '', []));
    form = async () => {
      expect([action.abortController.signal.aborted, shown().length]).toEqual([true, 1]);
      expect(await stored()).toContain(action.id);
      throw new Error('The form could not be loaded');
    };
    await expect(service.handleEdit(action)).rejects.toThrow('form');
    expect(shown()[0]).toMatchObject({ id: action.id, state: 'queued' });
    expect(shown()[0].abortController.signal.aborted).toBe(false);

    const edited = statusChange(ticket, 'edited', []);
    form = () => Promise.resolve(edited);
    await service.handleEdit(action);
    expect([shown()[0], await stored()]).toEqual([edited, ids(...shown())]);

    form = () => {
      TestBed.inject(SignedInSession).renew();
      return Promise.resolve(undefined);
    };
    await service.handleEdit(edited);
    expect(shown()).toHaveLength(1);
    expect(await stored()).toContain(edited.id);
  });
});
