import { TestBed } from '@angular/core/testing';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { AccountSettings } from '@app/models/account-settings';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import { IssuesListViewModel } from '@app/pages/issues/issues-list.view-model';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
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
  let listed: (Issue | null)[];
  let settings: BehaviorSubject<AccountSettings | null>;
  let vm: IssueCardViewModel;

  beforeEach(() => {
    listed = [];
    settings = new BehaviorSubject<AccountSettings | null>(null);
    TestBed.configureTestingModule({
      providers: [
        IssueCardViewModel,
        {
          provide: IssuesRepository,
          useValue: {
            getIssue: () => Promise.resolve(answer),
            getStoredIssue: (number: number) => Promise.resolve(issueFake(number)),
          },
        },
        {
          provide: IssuesListViewModel,
          useValue: { findAndUpdateIssue: (issue: Issue | null) => Promise.resolve(listed.push(issue)) },
        },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        {
          provide: IssuesCacheService,
          useValue: { cache: { 3: { cacheLevel: 'full' } }, addToBasicCache: () => undefined },
        },
        { provide: PermissionsService, useValue: { hasPermission: () => true } },
        { provide: SettingsModel, useValue: { accountSettings$: settings } },
      ],
    });
    vm = TestBed.inject(IssueCardViewModel);
  });

  it('keeps the ticket that is shown when another load brings none', async () => {
    answer = issueFake(3);
    await vm.init();
    answer = undefined;
    await vm.loadIssue();
    await vm.getIssue();
    expect(vm.issue).toMatchObject({ sequential_id: 3 });
    expect(listed).toHaveLength(1);
  });

  it('shows the copy of a kept ticket while the server has no answer, and offers another try', async () => {
    answer = undefined;
    vm.issueSequentialId = 4;
    await vm.init();
    expect([vm.issue, vm.hasFailed(), vm.showsKeptCopy()]).toEqual([null, true, false]);

    vm.issueSequentialId = 3;
    await vm.loadIssue();
    expect([vm.issue?.sequential_id, vm.hasFailed(), vm.showsKeptCopy()]).toEqual([3, false, true]);

    answer = issueFake(3);
    await vm.loadIssue();
    expect(vm.showsKeptCopy()).toBe(false);
  });

  it('stays with a change when a load that began before it ends later', async () => {
    answer = issueFake(3);
    const load = vm.getIssue();
    vm.setIssue(issueFake(3, { title: 'Changed' }));
    await load;
    expect(vm.issue?.title).toBe('Changed');
    await vm.getIssue();
    expect(vm.issue?.title).toBe('Ticket 3');
  });

  it('gives every change to the list as well, and keeps what its answer left out', () => {
    vm.setIssue(issueFake(3, { parameters: [parameter('a', 'old'), parameter('b')] }));
    vm.setIssue(issueFake(3, { title: 'New', parameters: [parameter('a', 'new')] }));
    expect(vm.issue).toMatchObject({ title: 'New', parameters: [{ value: 'new' }, { code: 'b' }] });
    expect(listed.map((issue) => issue?.title)).toEqual(['Ticket 3', 'New']);
  });

  it('shows the parameters that the account wants on cards of the work type, as soon as it is known', () => {
    const shown: string[][] = [];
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
