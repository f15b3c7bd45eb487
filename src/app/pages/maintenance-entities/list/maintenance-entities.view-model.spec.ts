import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { RecordChanges } from '@app/core/records/record-changes';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { MaintenanceEntitiesViewModel } from './maintenance-entities.view-model';

const COMPANY = 930;
const company = { id: COMPANY, sequentialId: 17, name: 'Bakery' };

describe("the list of a company's service aims", () => {
  let server: ServerAndCopiesFake;
  let vm: MaintenanceEntitiesViewModel;
  const names = () => vm.list.items().map(({ name }) => name);
  const answer = (...ids: number[]) => {
    const records = ids.map((id) => ({ id, sequentialId: id + 100, name: `Site ${id}`, active: true }));
    server.answer = { records, totalCount: 4, totalPages: 2 };
  };

  beforeEach(async () => {
    server = new ServerAndCopiesFake();
    const paramMap = convertToParamMap({ recordType: 'company', resourceId: String(COMPANY) });
    server.providers.push(MaintenanceEntitiesViewModel, {
      provide: ActivatedRoute,
      useValue: { snapshot: { paramMap } },
    });
    await server.start();
    answer(1, 2);
    vm = TestBed.inject(MaintenanceEntitiesViewModel);
    await vm.list.reload();
  });

  it('asks for that company, whatever else is filtered by', async () => {
    expect(vm.staticFiltersData.map(({ key }) => key)).toEqual(['active_true']);
    await vm.search('boiler ');
    const filters = { company_id_eq_any: [5], active_true: 'false' };
    await vm.filter({ mainFilters: filters, customParamsFilters: { floor: ['2'] } });
    expect(server.requests.at(-1)).toMatchObject({
      path: 'maintenance_entities',
      params: {
        page: 1,
        mainFilters: { company_id_eq_any: [COMPANY], active_true: 'false', search_string: 'boiler ' },
        customParamsFilters: { floor: ['2'] },
      },
    });
  });

  it('leaves the rows alone without a network, and keeps the new filters', async () => {
    answer(3);
    await server.offline(async () => {
      await vm.list.loadMore();
      await vm.filter({ mainFilters: { active_true: 'true' }, customParamsFilters: {} });
      await vm.search('boiler');
    });
    expect([names(), vm.filtersIsPresent(), vm.searchString()]).toEqual([['Site 1', 'Site 2'], true, '']);
    // What they let through is no continuation of these rows.
    await vm.list.loadMore();
    expect([names(), server.requests.at(-1)?.params]).toMatchObject([['Site 3'], { page: 1 }]);
  });

  it('shows a new name, and lets an aim go that was given to another company', () => {
    const changes = TestBed.inject(RecordChanges);
    changes.changed('maintenanceEntity', { id: 1, sequential_id: 101, name: 'Renamed', company });
    const other = { ...company, id: 5 };
    changes.changed('maintenanceEntity', { id: 2, sequential_id: 102, name: 'Site 2', company: other });
    expect(names()).toEqual(['Renamed']);
  });

  it('lets an aim go that no longer fits the search', async () => {
    await vm.search('site');
    answer(2);
    TestBed.inject(RecordChanges).changed('maintenanceEntity', {
      ...{ id: 1, sequential_id: 101, name: 'Boiler house', company },
    });
    await expect.poll(names).toEqual(['Site 2']);
  });
});
