import { TestBed } from '@angular/core/testing';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { issueFake } from '@app/models/issue.fake';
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
      useValue: { areKnown: true, hasPermission: () => true },
    });
    await server.start();
    vm = TestBed.inject(IssuesSearchListViewModel);
    vm.searchString = ' pump ';
    server.answer = { collection: [issueFake(1)], totalCount: 21, totalPages: 2 };
    await vm.getIssues();
  });

  it('asks for the text as it was typed, by the chosen filters and in the chosen order', async () => {
    const filters = TestBed.inject(SearchFiltersRepository);
    const [status, , , , , , createdAt] = filters.filters().map((filter) => filter.clone());
    status.value = [3, 4];
    createdAt.value = { from: '2026/01/02 03:04', to: null };
    filters.setFilters([status, createdAt]);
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
      { ...asked, page: 2, selected_filters: {} },
    ]);
    expect(filters.filters()).toHaveLength(8);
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
