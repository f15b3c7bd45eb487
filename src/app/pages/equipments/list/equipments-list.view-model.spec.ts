import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { RecordChanges } from '@app/core/records/record-changes';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type { Equipment } from '@app/models/equipment';
import { EquipmentsListViewModel } from './equipments-list.view-model';

const COMPANY = 930;
const item = (id: number, company = COMPANY): Equipment => ({
  ...{ id, sequentialId: id + 100, displayName: `Pump ${id}`, comment: '' },
  company: { id: company, sequentialId: 17, name: 'Bakery', active: true },
});

describe("the list of a client's equipment", () => {
  let server: ServerAndCopiesFake;
  let vm: EquipmentsListViewModel;

  const snapshot = { paramMap: convertToParamMap({ id: COMPANY }), data: { owner: 'companies' } };

  beforeEach(async () => {
    server = new ServerAndCopiesFake();
    server.providers.push(EquipmentsListViewModel, { provide: ActivatedRoute, useValue: { snapshot } });
    await server.start();
    server.answer = { collection: [item(1), item(2)], totalCount: 2, totalPages: 1 };
    vm = TestBed.inject(EquipmentsListViewModel);
    await vm.list.reload();
  });

  it('asks for what the agent wants to see, and ends a search without a network', async () => {
    await vm.search('SN ');
    await vm.filter({
      mainFilters: { not_nested_equipments: '0', kind: [1] },
      customParamsFilters: { gas: 'x' },
    });
    await server.offline(async () => {
      await vm.search('other');
      await vm.search(' ');
    });
    const path = `companies/${COMPANY}/equipments`;
    const filtered = { mainFilters: { search_string: 'SN ', kind: [1] }, customParamsFilters: { gas: 'x' } };
    expect(server.requests.slice(1)).toMatchObject([
      { path, params: { page: 1, mainFilters: { search_string: 'SN ' } } },
      { path, params: { page: 1, ...filtered } },
    ]);
    expect(server.requests.at(-1)?.params).not.toHaveProperty('mainFilters.not_nested_equipments');
    expect(vm.list.items().map(({ id }) => id)).toEqual([1, 2]);
  });

  it('says of the phone’s copy whether it holds more than what the agent searches for', async () => {
    await vm.search('Pump 2');
    const shown: boolean[] = [];
    for (const work of [() => vm.reload(), () => vm.search('')]) {
      await server.offline(async () => work());
      shown.push(vm.list.showsWiderCopy());
    }
    expect(shown).toEqual([true, false]);
  });

  it('lets an item go that was moved to another client', () => {
    const changes = TestBed.inject(RecordChanges);
    changes.changed('equipment', { ...item(1), displayName: 'Renamed' });
    changes.changed('equipment', item(2, 5));
    expect(vm.list.items().map(({ displayName }) => displayName)).toEqual(['Renamed']);
  });

  it('shows a machine whose form the agent has left before the server answered', async () => {
    server.answer = { ...item(3), collection: [item(1), item(3), item(2)], totalCount: 3, totalPages: 1 };
    await TestBed.inject(EquipmentsRepository).createEquipment({});
    await expect.poll(() => vm.list.items().map(({ id }) => id)).toEqual([1, 3, 2]);
  });
});
