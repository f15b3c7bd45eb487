import { TestBed } from '@angular/core/testing';
import { RecordChanges } from '@app/core/records/record-changes';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { issueFake } from '@app/models/issue.fake';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { IssuesSearchListViewModel } from './issues-search-list.view-model';
import { SearchFiltersRepository } from './search-filters.repository';

describe('IssuesSearchListViewModel', () => {
  let server: ServerAndCopiesFake;
  let vm: IssuesSearchListViewModel;

  beforeEach(async () => {
    server = new ServerAndCopiesFake();
    server.providers.push(IssuesSearchListViewModel, SearchFiltersRepository, {
      provide: PermissionsService,
      useValue: { maySee: () => true, hasPermission: () => true },
    });
    await server.start();
    vm = TestBed.inject(IssuesSearchListViewModel);
    vm.searchString = ' pump ';
    server.answer = { collection: [issueFake(1)], totalCount: 41, totalPages: 3 };
    await vm.getIssues();
  });

  it('asks for the text as it was typed, by the chosen filters and in the chosen order', async () => {
    const filters = TestBed.inject(SearchFiltersRepository);
    const [status, , , , , , createdAt] = filters.filters().map((filter) => filter.clone());
    status.value = [3, 4];
    createdAt.value = { from: '2026/01/02 03:04', to: null };
    filters.setFilters([createdAt, status]);
    expect(filters.filters()).toEqual([status, createdAt]);
    await vm.getIssues('created_at asc');
    filters.clearAllFilters();
    await vm.list.loadMore();

    const asked = { search: ' pump ', sort_by: 'created_at asc' };
    expect(server.requests.slice(1).map(({ params }) => params)).toMatchObject([
      {
        ...asked,
        page: 1,
        selected_filters: { status_id_eq_any: [3, 4], created_at_gteq: '2026/01/02 03:04' },
      },
      // Not the second page, which would follow the first one of other filters.
      { ...asked, page: 1, selected_filters: {} },
    ]);
    expect(filters.filters()).toHaveLength(8);
  });

  it('keeps the parameters that a ticket’s card does not tell', async () => {
    const parameter = (code: string, value: string) => ({ code, value }) as CustomParameter;
    const row = issueFake(1, { parameters: [parameter('a', '1'), parameter('b', '1')] });
    server.answer = { collection: [row], totalCount: 1, totalPages: 1 };
    await vm.getIssues();
    TestBed.inject(RecordChanges).loaded('issue', issueFake(1, { parameters: [parameter('b', '2')] }));
    expect(vm.list.items()[0].parameters).toEqual([parameter('a', '1'), parameter('b', '2')]);
  });

  it('says without a network that it can’t search, not that nothing is found', async () => {
    server.network.switch(false);
    await vm.getIssues('created_at asc');
    await vm.list.reload();
    expect([vm.sortBy(), vm.list.failedPage(), vm.list.isEmpty(), vm.list.items().length]).toEqual([
      'created_at desc',
      1,
      false,
      1,
    ]);
  });
});
