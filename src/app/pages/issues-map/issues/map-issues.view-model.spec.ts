import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { IssuesAggregate } from '@app/services/issues/issues.aggregate';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { MapIssuesViewModel } from './map-issues.view-model';

it('asks for the open tickets of the area that the main list would show, only with a network', async () => {
  let isOnline = true;
  const getIssues = vi.fn(async () => ({ collection: [{ id: 1 }], totalCount: 1, totalPages: 2 }));
  const chosen = {
    selected_filters: { status_id_eq_any: [3], not_completed: '0' },
    inverted_values: ['status'],
  };
  TestBed.configureTestingModule({
    providers: [
      MapIssuesViewModel,
      {
        provide: IssuesAggregate,
        useValue: { listParams: () => ({ sort_by: 'deadline_at asc', ...chosen }) },
      },
      { provide: IssuesRepository, useValue: { getIssues } },
      { provide: PermissionsService, useValue: {} },
      { provide: NetworkService, useValue: { hasConnection: () => isOnline } },
    ],
  });
  const vm = TestBed.inject(MapIssuesViewModel);
  vm.bounds = [[59.9, 30.3]];
  await vm.getIssues();
  expect(getIssues).toHaveBeenCalledWith({
    page: 1,
    sort_by: 'created_at desc',
    selected_filters: { status_id_eq_any: [3], not_completed: '1' },
    inverted_values: ['status'],
    bounds: [[59.9, 30.3]],
  });

  isOnline = false;
  await vm.getIssues('id asc');
  await vm.list.loadMore();
  expect(vm.list.failedPage()).toBe(2);
  expect([vm.issuesSort(), vm.list.items().length, getIssues.mock.calls.length]).toEqual([
    'created_at desc',
    1,
    1,
  ]);
});
