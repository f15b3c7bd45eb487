import { TestBed } from '@angular/core/testing';
import type { IssueStatus } from '@app/data/models/issue-status';
import { issueFake } from '@app/data/models/issue.fake';
import { StatusesRepository } from '@app/data/repositories/statuses.repository';
import { DirectoryValueNamesService } from '@app/services/custom-parameters/directory-value-names.service';
import { NetworkService } from '@app/services/network/network.service';
import { IssueStatusChangeAsyncAction } from '@app/services/offline-actions/actions/issue-status-change.async-action';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssueStatusChangeHelper } from '@app/services/offline-actions/issue-status-change-helper';
import { SignedInSession } from '@app/services/sign-in/signed-in-session';
import { AlertService } from '@app/services/ui/alert.service';
import { LoaderProvider } from '@app/services/ui/loader.provider';
import { ModalPages } from '@app/services/ui/modal-pages';
import { ToastsService } from '@app/services/ui/toasts.service';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { OpenStatusModalUseCase } from './open-status-modal.use-case';

const answered = new IssueStatusChangeAsyncAction();
const status = { id: 50, sequential_id: 5, name: 'Done' } as IssueStatus;

interface Situation {
  online?: boolean;
  /** What the server says of the check list; without it the server fails. */
  serverList?: boolean;
  localList?: boolean;
  isStored?: boolean;
}

describe('OpenStatusModalUseCase', () => {
  let seen: string[];

  const useCase = ({ online = true, serverList, localList = true, isStored = true }: Situation) => {
    seen = [];
    const form = { parameters: [] };
    const note = (what: string, answer?: unknown) => () => {
      seen.push(what);
      return Promise.resolve(answer);
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: NetworkService, useValue: { hasConnection: () => online } },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: AlertService, useValue: { showDefaultError: note('check list') } },
        { provide: ToastsService, useValue: { showErrorToast: note('no form') } },
        { provide: ModalPages, useValue: { open: note('form', answered) } },
        { provide: AsyncActionsQueue, useValue: { add: note('queued') } },
        { provide: IssueStatusChangeHelper, useValue: { isCheckListCompleted: () => localList } },
        { provide: DirectoryValueNamesService, useValue: { withValueNames: () => [] } },
        { provide: NavController, useValue: {} },
        {
          provide: StatusesRepository,
          useValue: {
            getForm: () =>
              Promise.resolve(
                serverList === undefined ? undefined : { ...form, check_list_is_filled: serverList },
              ),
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
    [{ online: false }, ['form', 'queued']],
    [{ online: false, isStored: false }, ['no form']],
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

  it('opens nothing for an agent who has signed out meanwhile', async () => {
    useCase({ serverList: true });
    const opening = open();
    TestBed.inject(SignedInSession).renew();
    expect([await opening, seen]).toEqual([undefined, []]);
  });
});
