import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { SeenRecords } from '@app/core/records/seen-records';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { AccountSettings } from '@app/models/account-settings';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { IssueCardViewModel } from './issue-card.view-model';

const parameter = (code: string, value = '') => ({ code, value }) as CustomParameter;
const definition = (code: string, place: string, type: number) => ({
  code,
  employeeVisibility: [place],
  issueTypeIds: [type],
});

describe('IssueCardViewModel', () => {
  let answer: Issue | undefined;
  let settings: BehaviorSubject<AccountSettings | null>;
  let waits: number;
  let vm: IssueCardViewModel;

  beforeEach(() => {
    waits = 0;
    settings = new BehaviorSubject<AccountSettings | null>(null);
    const stored = (number: number) => Promise.resolve(number === 3 ? issueFake(3) : undefined);
    const openIssue = () => Promise.resolve({ value: answer, isCopy: false });
    const repository = { openIssue, getStoredIssue: stored };
    TestBed.configureTestingModule({
      providers: [
        IssueCardViewModel,
        provideTranslateService(),
        { provide: ErrorTrackerService, useValue: {} },
        { provide: NetworkService, useValue: { hasConnection: () => true } },
        { provide: IssuesRepository, useValue: repository },
        { provide: OpenScreen, useValue: { signal: new AbortController().signal } },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => (waits++, work()) } },
        { provide: IssuesCacheService, useValue: { addToBasicCache: () => undefined } },
        { provide: PermissionsService, useValue: { hasPermission: () => true } },
        { provide: SettingsModel, useValue: { accountSettings$: settings } },
      ],
    });
    vm = TestBed.inject(IssueCardViewModel);
  });

  it('shows what the phone has of a ticket while the server has no answer, and offers another try', async () => {
    answer = undefined;
    vm.issueSequentialId = 4;
    await vm.init();
    expect([vm.issue, vm.ticket.hasFailed()]).toEqual([null, true]);

    vm.issueSequentialId = 3;
    await vm.init();
    expect([vm.issue?.sequential_id, vm.ticket.showsStoredCopy()]).toEqual([3, true]);
  });

  it('covers nothing that can be read', async () => {
    answer = issueFake(3);
    TestBed.inject(SeenRecords).remember('issue', [answer]);
    vm.issueSequentialId = 3;
    await vm.init();
    await vm.loadIssue();
    expect([vm.issue?.title, waits]).toEqual(['Ticket 3', 0]);
  });

  it('lets agents edit the ticket as the server has it, never what a list or the phone knows', async () => {
    answer = undefined;
    vm.issueSequentialId = 3;
    await vm.init();
    expect([vm.issue?.title, await vm.issueToEdit()]).toEqual(['Ticket 3', null]);
    answer = issueFake(3, { description: 'By a colleague' });
    expect((await vm.issueToEdit())?.description).toBe('By a colleague');
  });

  it('keeps what the answer to a change left out', () => {
    vm.issueSequentialId = 3;
    void vm.init();
    vm.setIssue(issueFake(3, { parameters: [parameter('a', 'old'), parameter('b')] }));
    vm.setIssue(issueFake(3, { title: 'New', parameters: [parameter('a', 'new')] }));
    expect(vm.issue).toMatchObject({ title: 'New', parameters: [{ value: 'new' }, { code: 'b' }] });
  });

  it('shows the parameters that the account wants on cards of the work type, as soon as it is known', () => {
    const shown: string[][] = [];
    vm.issueSequentialId = 3;
    void vm.init();
    vm.filteredIssueAttributes$.subscribe((all) => shown.push(all.map(({ code }) => code)));
    const parameters = ['b', 'a', 'in-lists', 'unknown'].map((code) => parameter(code));
    vm.setIssue(issueFake(3, { parameters, type: { id: 1 } }));
    settings.next({
      issue_parameters: [
        definition('a', 'issue_page', 1),
        definition('b', 'issue_page', 1),
        definition('b', 'issue_page', 2),
        definition('in-lists', 'issues_table', 1),
      ],
    } as unknown as AccountSettings);
    vm.setIssue(issueFake(3, { type: { id: 2 } }));
    expect(shown).toEqual([[], [], ['b', 'a'], ['b']]);
  });
});
