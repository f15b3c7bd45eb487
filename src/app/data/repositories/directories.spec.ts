import { TestBed } from '@angular/core/testing';
import { EventsBus } from '@app/core/ui/events-bus';
import { AgreementsRepository } from './agreements.repository';
import { CompaniesRepository } from './companies.repository';
import { ContactsRepository } from './contacts.repository';
import { EquipmentsRepository } from './equipments.repository';
import { ServerAndCopiesFake } from './server-and-copies.fake';
import { WarehousesRepository } from './warehouses.repository';

describe('directories', () => {
  let world: ServerAndCopiesFake;

  const records = (...items: object[]) => ({ records: items, totalCount: items.length, totalPages: 1 });
  const collection = (...items: object[]) => ({ collection: items, totalCount: items.length, totalPages: 1 });

  beforeEach(async () => {
    world = new ServerAndCopiesFake();
    await world.start();
  });

  it('know from the list that a company is archived, which its card does not say', async () => {
    const repository = TestBed.inject(CompaniesRepository);
    const seen = { active: false, category: { color: '#f00' } };
    world.answer = records({ id: 105, sequentialId: 5, name: 'Acme', ...seen });
    await repository.getCompanies({});
    world.answer = { id: 105, sequential_id: 5, name: 'Acme', phone: '123' };
    expect(await repository.getCompany(5)).toMatchObject({ phone: '123', ...seen });
    expect(await world.offline(() => repository.getCompany(5))).toMatchObject({ phone: '123', ...seen });
    expect(world.offlineToasts).toBe(1);
  });

  it('leave an owner’s contacts alone when a search finds some', async () => {
    const repository = TestBed.inject(ContactsRepository);
    const contact = (id: number) => ({ id, sequentialId: 100 + id, fullName: `Contact ${id}` });
    world.answer = records(contact(1), contact(2));
    await repository.getCompanyContacts(5, { page: 1 });
    world.answer = records(contact(3));
    await repository.getCompanyContacts(5, { page: 1, search_string: '3' });
    const { value: stored } = await world.offline(() => repository.getCompanyContacts(5, { page: 1 }));
    expect(stored?.records.map(({ id }) => id)).toEqual([1, 2]);
    expect((await world.offline(() => repository.getContact(103))).value).toEqual(contact(3));
  });

  it('renew stored contracts with the first page only, and empty stock with an empty one', async () => {
    const agreements = TestBed.inject(AgreementsRepository);
    const agreement = (title: string, number = 1) => ({
      ...{ id: 100 + number, sequentialId: number, active: true, billingStatus: 'none', title },
    });
    world.answer = collection(agreement('old'));
    await agreements.getAgreements({ page: 1 });
    world.answer = collection(agreement('new'), agreement('other', 2));
    await agreements.getAgreements({ page: 2 });
    const titles = async () =>
      (await world.offline(() => agreements.getAgreements({}))).value?.collection.map(({ title }) => title);
    expect(await titles()).toEqual(['other', 'old']);
    await agreements.getAgreements({ page: 1 });
    expect(await titles()).toEqual(['other', 'new']);

    const warehouses = TestBed.inject(WarehousesRepository);
    const pipe = { nomenclatureItemId: 2, quantity: 1, name: 'Pipe', unit: 'm', itemType: 'material' };
    world.answer = records({ id: 1, ...pipe });
    await warehouses.getRemainderItems(11, 1);
    world.answer = records();
    await warehouses.getRemainderItems(11, 1);
    expect((await world.offline(() => warehouses.getRemainderItems(11, 1))).value?.totalCount).toBe(0);
  });

  it('show why the server refuses a change of equipment, and store what it accepts', async () => {
    const repository = TestBed.inject(EquipmentsRepository);
    const pump = { id: 109, sequentialId: 9, displayName: 'Pump', comment: '' };
    let outdated = 0;
    TestBed.inject(EventsBus).subscribe('outdated:issue_item', () => outdated++);

    world.answer = { error: { serialNumber: 'is taken', name: 'is short' } };
    expect(await repository.updateEquipment(9, {})).toMatchObject({ kind: 'refused' });
    world.answer = { error: 'No access' };
    expect(await repository.updateEquipmentInheritance(9, {})).toMatchObject({ kind: 'refused' });
    expect(world.refusals).toEqual([{ serialNumber: 'is taken', name: 'is short' }, 'No access']);
    world.answer = { errors: { displayName: ['is blank'] } };
    expect(await repository.createEquipment({})).toMatchObject({
      kind: 'refused',
      reasons: { displayName: ['is blank'] },
    });
    expect(await world.offline(() => repository.getEquipment(9))).toBeUndefined();

    // A list that was asked for before the change doesn't undo it in the copy.
    let answerList = () => {};
    world.answer = records({ ...pump, displayName: 'Old pump' });
    world.silence = new Promise((resolve) => (answerList = resolve));
    const list = repository.getEquipments({ page: 1 });
    const old = world.answer;
    world.silence = Promise.resolve();
    world.answer = pump;
    expect(await repository.updateEquipment(9, {})).toEqual({ kind: 'done', answer: pump });
    world.answer = old;
    answerList();
    await list;
    expect(await world.offline(() => repository.getEquipment(9))).toMatchObject(pump);
    expect(await world.offline(() => repository.updateEquipment(9, {}))).toEqual({ kind: 'offline' });
    expect([outdated, world.errors]).toEqual([1, []]);
  });
});
