import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { ToastsService } from '@app/core/ui/toasts.service';
import { StatusesRepository } from '@app/data/repositories/statuses.repository';
import type { IssueStatus } from '@app/models/issue-status';
import { issueFake } from '@app/models/issue.fake';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { DirectoryValueNamesService } from '@app/services/custom-parameters/directory-value-names.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssueStatusChangeHelper } from '@app/services/offline-actions/issue-status-change-helper';
import { NavController } from '@ionic/angular/nav-controller';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { provideTranslateService } from '@ngx-translate/core';
import { OpenStatusModalUseCase } from './open-status-modal.use-case';

const answered = new IssueStatusChangeAsyncAction();
const status = { id: 50, sequential_id: 5, name: 'Done' } as IssueStatus;

interface Situation {
  /** The server takes its time, or there is no network. */
  isCopy?: boolean;
  /** What the server says of the check list; without it the server fails. */
  serverList?: boolean;
  localList?: boolean;
  isStored?: boolean;
  isOnline?: boolean;
}

describe('OpenStatusModalUseCase', () => {
  // A busy machine takes its time to load the form.
  beforeAll(async () => {
    await import('./status-form-modal.component');
  }, 60_000);

  let seen: string[];
  let shown: CustomParameter[];
  let corrected: IssueStatusChangeAsyncAction | undefined;
  let queued: AsyncAction[] = [];

  const useCase = (situation: Situation) => {
    const { isCopy = false, serverList, localList = true, isStored = true, isOnline = true } = situation;
    seen = [];
    const form = {
      parameters: [
        { code: 'seal', value: 'old' },
        { code: 'road', value: 'long' },
      ],
    };
    const note = (what: string, answer?: unknown) => () => {
      seen.push(what);
      return Promise.resolve(answer);
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: AlertService, useValue: { showDefaultError: note('check list') } },
        { provide: ToastsService, useValue: { showErrorToast: note('no form') } },
        {
          provide: ModalPages,
          useValue: {
            open: (_: unknown, inputs: Record<string, unknown>) => {
              shown = inputs['customParameters'] as CustomParameter[];
              corrected = inputs['asyncAction'] as typeof corrected;
              return note('form', answered)();
            },
          },
        },
        {
          provide: AsyncActionsQueue,
          useValue: { add: note('queued'), actionsList: queued.map((value) => ({ value })) },
        },
        { provide: IssueStatusChangeHelper, useValue: { isCheckListCompleted: () => localList } },
        {
          provide: DirectoryValueNamesService,
          useValue: { withValueNames: (parameters: unknown) => parameters },
        },
        { provide: NavController, useValue: {} },
        { provide: NetworkService, useValue: { hasConnection: () => isOnline } },
        {
          provide: StatusesRepository,
          useValue: {
            getForm: () => {
              const value =
                serverList === undefined ? undefined : { ...form, check_list_is_filled: serverList };
              return Promise.resolve({ value, isCopy });
            },
            getLocalForm: () => Promise.resolve(isStored ? form : undefined),
          },
        },
      ],
    });
    return TestBed.inject(OpenStatusModalUseCase);
  };
  const open = (action?: IssueStatusChangeAsyncAction) =>
    TestBed.inject(OpenStatusModalUseCase).execute(issueFake(7), status, 'mobile_card', action);

  it.each<[Situation, string[]]>([
    [{ serverList: true, localList: false }, ['form', 'queued']],
    [{ serverList: false }, ['check list']],
    [{}, ['form', 'queued']],
    [{ localList: false }, ['check list']],
    [{ serverList: false, isCopy: true }, ['form', 'queued']],
    [{ serverList: true, isCopy: true, localList: false }, ['check list']],
    [{ isStored: false }, []],
    [{ isStored: false, isOnline: false }, ['no form']],
  ])('in the situation %j leads to: %j', async (situation, expected) => {
    useCase(situation);
    expect(await open()).toBe(expected[0] === 'form' ? answered : undefined);
    expect(seen).toEqual(expected);
  });

  it('leaves the corrected action to whoever asked for it', async () => {
    useCase({});
    expect(await open(new IssueStatusChangeAsyncAction())).toBe(answered);
    expect(seen).toEqual(['form']);
  });

  it.each([true, false])('does not undo what the agent changed before (copy: %s)', async (isCopy) => {
    const edit = (value: string, issueSequentialId: number) =>
      new IssueParameterEditAsyncAction().initializeFromParameter({
        ...{ code: 'seal', name: 'Seal', fieldType: 'ftstring', value, oldValue: 'old' },
        ...{ issueSequentialId, issueTitle: 'Pump' },
      });
    queued = [edit('of another ticket', 8), edit('new', 7), edit('in between', 7)];
    useCase({ isCopy, serverList: true });
    queued = [];
    await open();
    expect(shown.map(({ value }) => value)).toEqual(['new', 'long']);

    const earlier = {
      issueSequentialId: 7,
      createdAt: new Date(0),
      customParameters: { seal: 'old', road: 'short' },
    };
    await open(new IssueStatusChangeAsyncAction().with(earlier));
    expect(corrected?.customParameters).toEqual({ seal: 'new', road: 'short' });
  });

  it('opens nothing for an agent who has signed out meanwhile', async () => {
    useCase({ serverList: true });
    const opening = open();
    TestBed.inject(SignedInSession).renew();
    expect([await opening, seen]).toEqual([undefined, []]);
  });
});
