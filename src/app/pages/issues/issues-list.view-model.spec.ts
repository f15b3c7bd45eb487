import { TestBed } from '@angular/core/testing';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { RecordChanges } from '@app/core/records/record-changes';
import type { Reading } from '@app/core/records/reading';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import type { PagedCollection } from '@app/models/paged';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { IssuesListViewModel } from './issues-list.view-model';

describe('IssuesListViewModel', () => {
  let server: ServerAndCopiesFake;
  let maySee: boolean;
  let menu: string[];
  let vm: IssuesListViewModel;

  const answer = (...collection: Issue[]) =>
    (server.answer = { collection, totalCount: collection.length, totalPages: 1 });
  const titles = () => vm.list.items().map(({ title }) => title);

  beforeEach(async () => {
    localStorage.clear();
    [maySee, menu] = [true, []];
    server = new ServerAndCopiesFake();
    const open = (_: Event, actions: PopoverAction[]) => (menu = actions.map(({ title }) => title));
    server.providers.push(
      { provide: ActionsPopoverController, useValue: { open } },
      { provide: PermissionsService, useValue: { maySee: () => maySee, hasPermission: () => maySee } },
    );
    await server.start();
    vm = TestBed.inject(IssuesListViewModel);
    answer(issueFake(1), issueFake(2), issueFake(3));
    await vm.reloadIssues();
  });

  it('puts a changed ticket into its place, takes out what may not be seen, and asks for others', async () => {
    await vm.findAndUpdateIssue(null);
    await vm.findAndUpdateIssue(issueFake(2, { title: 'Changed' }));
    expect(titles()).toEqual(['Ticket 1', 'Changed', 'Ticket 3']);
    maySee = false;
    await vm.findAndUpdateIssue(issueFake(1));
    expect([titles(), vm.list.state().totalCount]).toEqual([['Changed', 'Ticket 3'], 2]);
    expect(server.requests).toHaveLength(1);

    answer(issueFake(4));
    await vm.findAndUpdateIssue(issueFake(4));
    expect(titles()).toEqual(['Ticket 4']);

    answer(issueFake(5), issueFake(4));
    TestBed.inject(RecordChanges).loaded('issue', issueFake(5));
    await vi.waitFor(() => expect(titles()).toEqual(['Ticket 5', 'Ticket 4']));
  });

  it('sorts as the agent chose, also after a restart', async () => {
    await vm.changeSortBy('deadline_at asc');
    await server.start();
    await TestBed.inject(IssuesListViewModel).reloadIssues();
    expect(server.requests.map(({ params }) => params)).toMatchObject([
      { sort_by: 'created_at desc', page: 1 },
      { sort_by: 'deadline_at asc', page: 1 },
      { sort_by: 'deadline_at asc', page: 1 },
    ]);
  });

  it('never shows one agent the tickets of another', async () => {
    TestBed.inject(SignedInSession).renew();
    server.isFailing = true;
    const reload = vm.reloadIssues();
    expect(titles()).toEqual([]);
    await reload;
  });

  it('says that the rows are a stored copy also when an overtaken answer arrives', async () => {
    TestBed.inject(SignedInSession).renew();
    let answerLate!: (list: Reading<PagedCollection<Issue>>) => void;
    const late = new Promise<Reading<PagedCollection<Issue>>>((resolve) => (answerLate = resolve));
    vi.spyOn(TestBed.inject(IssuesRepository), 'getIssues').mockReturnValueOnce(late);
    const overtaken = vm.reloadIssues();
    server.isFailing = true;
    await vm.reloadIssues();
    expect([titles().length, vm.list.showsStoredCopy()]).toEqual([3, true]);

    answerLate({ value: { collection: [issueFake(9)], totalCount: 1, totalPages: 1 }, isCopy: false });
    await overtaken;
    expect([titles().length, vm.list.showsStoredCopy()]).toEqual([3, true]);
  });

  it('lets stored tickets follow those of the server, unless these are filtered', async () => {
    const filters = TestBed.inject(FiltersRepository);
    const numbers = Array.from({ length: 40 }, (_, index) => 40 - index);
    const page = (...shown: number[]) => ({
      ...{ collection: shown.map((number) => issueFake(number)), totalCount: 40, totalPages: 2 },
    });
    server.answer = page(...numbers);
    await TestBed.inject(IssuesRepository).getIssues({ page: 1 });
    const scrollOffline = async (first = 0) => {
      vm.list.clear();
      server.answer = page(...numbers.slice(first, first + 20));
      await vm.reloadIssues();
      await server.offline(() => vm.list.loadMore());
      return [vm.list.items().length, vm.list.failedPage()];
    };
    expect(await scrollOffline()).toEqual([40, 0]);
    // As in another order than that of the stored ones.
    expect(await scrollOffline(15)).toEqual([40, 0]);
    const withoutAssignee = filters
      .filters()
      .find(({ key }) => key === 'assignee_id_eq_any')!
      .clone();
    withoutAssignee.value = [''];
    filters.setFilters([withoutAssignee]);
    expect(await scrollOffline()).toEqual([20, 2]);
  });

  it('offers offline work for a ticket, or to end and renew it', async () => {
    const cache = TestBed.inject(IssuesCacheService);
    const event = new Event('press');
    await vm.showOfflineActionsPopup(event, issueFake(1));
    expect(menu).toEqual(['providers.offline-issues.actions.add-to-cache']);
    cache.addToFullCache(1);
    await vm.showOfflineActionsPopup(event, issueFake(1));
    expect(menu).toEqual([
      'providers.offline-issues.actions.remove-from-cache',
      'providers.offline-issues.actions.reload-issue-cache',
    ]);
  });
});
