import { TestBed } from '@angular/core/testing';
import { databaseInMemory } from '@app/core/database/database-in-memory.fake';
import { SqlService } from '@app/core/database/sql.service';
import { ContactDbSerializer } from '@app/data/serializers/contact.db-serializer';
import { EquipmentDbSerializer } from '@app/data/serializers/equipment.db-serializer';
import type { Agreement } from '@app/models/agreement';
import type { Contact, ContactOwner } from '@app/models/contact';
import type { Equipment } from '@app/models/equipment';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import type { TreeCollectionItem } from '@app/models/tree-page';
import type { RemainderItem, Warehouse } from '@app/models/warehouse';
import { AgreementsDbSource } from './agreements.db-source';
import { ContactsDbSource } from './contacts.db-source';
import { DirectoriesDbSource } from './directories.db-source';
import { DocumentsDbSource } from './documents.db-source';
import { EquipmentsDbSource } from './equipments.db-source';
import { WarehousesDbSource } from './warehouses.db-source';

const agreement = (number: number, title: string): Agreement => ({
  id: 100 + number,
  sequentialId: number,
  active: true,
  title,
  billingStatus: 'none',
});
const equipment = (id: number, kind?: string): Equipment => ({
  id,
  sequentialId: 100 + id,
  displayName: `Item ${id}`,
  comment: '',
  equipmentKind: kind ? { id: 1, name: kind } : null,
});
const contact = (id: number, fullName: string, fields: Partial<Contact> = {}): Contact => ({
  id,
  sequentialId: 100 + id,
  fullName,
  ...fields,
});
const remainder = (id: number, quantity: number): RemainderItem => ({
  id,
  nomenclatureItemId: id,
  quantity,
  name: 'Pipe',
  unit: 'm',
  itemType: 'material',
});

describe('directory tables', () => {
  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: databaseInMemory() });
    await TestBed.inject(SqlService).openDbConnection(1);
  });

  it('keep contracts and their periods', async () => {
    const source = TestBed.inject(AgreementsDbSource);
    const titles = async () => (await source.getAgreementsWithCount())[0].map(({ title }) => title);
    await source.saveAgreements([agreement(1, 'b')]);
    // The number is no key of the table, so a list must not bring a second row for it.
    await source.saveAgreements([{ ...agreement(1, 'c'), id: 7 }, agreement(2, 'a')]);
    expect(await titles()).toEqual(['a', 'b']);
    await source.saveAgreements([{ ...agreement(1, 'c'), id: 7 }], true);
    expect(await titles()).toEqual(['a', 'c']);
    await source.saveAgreement({ ...agreement(1, 'c'), filesCount: 3 });
    await source.saveAgreements([agreement(1, 'd')], true);
    expect(await source.getAgreement(1)).toMatchObject({ title: 'd', filesCount: 3 });

    await source.saveServicePeriods(1, [{ sequentialId: 5, cost: 10.5 }], true);
    await source.saveServicePeriods(2, [{ sequentialId: 5 }], true);
    await source.saveServicePeriods(1, [], true);
    const [periods, count] = await source.getServicePeriodsWithCount({ where: { agreementSequentialId: 1 } });
    expect([periods[0].cost, count]).toEqual([10.5, 1]);
  });

  it('keep the card of a contact when a list names it again', async () => {
    const source = TestBed.inject(ContactsDbSource);
    const serializer = TestBed.inject(ContactDbSerializer);
    await source.saveContact(serializer.mapToEntity(contact(1, 'Anna', { phone: '123', email: 'a@b' })));
    await source.saveContact(serializer.mapToEntity(contact(1, 'Anna', { email: 'c@d' })));
    await source.saveListItems(
      serializer.mapToEntities([contact(1, 'Anna B.', { position: 'Chief' }), contact(2, 'Pavel')]),
    );
    expect(serializer.mapFromEntities(await source.getContacts())).toEqual([
      contact(1, 'Anna B.', { position: 'Chief', phone: '123', email: 'c@d' }),
      contact(2, 'Pavel'),
    ]);
  });

  it('page the contacts of an owner', async () => {
    const source = TestBed.inject(ContactsDbSource);
    const company: ContactOwner = { type: 'company', sequentialId: 5 };
    const place: ContactOwner = { type: 'maintenance_entity', sequentialId: 5 };
    const entries = (from: number, to: number) =>
      Array.from({ length: to - from + 1 }, (_, index) => ({
        contact: TestBed.inject(ContactDbSerializer).mapToEntity(
          contact(from + index, `${100 + from + index}`),
        ),
        isExternalObserver: true,
      }));
    const namesOf = async (owner: ContactOwner, page = 1) => {
      const { rows, totalCount, totalPages } = await source.getRelatedContacts(owner, page);
      return [rows.map((link) => link.contact?.fullName).join(), totalCount, totalPages];
    };

    await source.saveRelatedContacts(company, 1, entries(1, 20));
    await source.saveRelatedContacts(company, 2, entries(21, 22));
    await source.saveRelatedContacts(place, 1, entries(22, 22));
    expect(await namesOf(company, 2)).toEqual(['121,122', 22, 2]);
    expect(await namesOf(place)).toEqual(['122', 1, 1]);
    await source.saveRelatedContacts(company, 1, []);
    expect(await namesOf(company)).toEqual(['', 0, 1]);
    expect(await source.getContacts()).toHaveLength(22);
  });

  it('order the equipment of a warehouse and of a document by its kind', async () => {
    const equipments = TestBed.inject(EquipmentsDbSource);
    const all = [
      equipment(1),
      equipment(2, 'Pump'),
      equipment(3, 'Fan'),
      equipment(4, 'Pump'),
      equipment(5, 'Fan'),
    ];
    await equipments.saveEquipments(TestBed.inject(EquipmentDbSerializer).mapToEntities(all));
    const warehouses = TestBed.inject(WarehousesDbSource);
    const documents = TestBed.inject(DocumentsDbSource);
    await warehouses.saveEquipmentLinks(9, [1, 2, 3], true);
    await warehouses.saveEquipmentLinks(9, [4], false);
    await documents.saveEquipmentLinks(9, [5, 1], true);
    await documents.deleteEquipmentLink(9, 5);

    const [page, count] = await warehouses.getEquipmentsWithCount(9, 1, 3);
    expect([page.map(({ id }) => id), count]).toEqual([[2, 4, 1], 4]);
    expect((await documents.getEquipmentsWithCount(9, 0, 20))[0].map(({ id }) => id)).toEqual([1]);
  });

  it('keep warehouses and documents with their rows', async () => {
    const warehouses = TestBed.inject(WarehousesDbSource);
    const main: Warehouse = {
      id: 1,
      sequentialId: 9,
      name: 'Main',
      active: true,
      assignees: [],
      observers: [],
    };
    await warehouses.saveWarehouses([{ ...main, policies: { show_remainders: true } }]);
    await warehouses.saveWarehouses([
      { ...main, name: 'Central' },
      { ...main, id: 2, sequentialId: 10 },
    ]);
    expect(await warehouses.getWarehouse(9)).toMatchObject({
      name: 'Central',
      policies: { show_remainders: true },
    });
    await warehouses.saveWarehouse(main);
    expect(await warehouses.getWarehouse(9)).toMatchObject({ name: 'Main', policies: null });

    await warehouses.saveRemainderItems(9, [remainder(1, 2.5)], true);
    await warehouses.saveRemainderItems(9, [remainder(2, -1)], false);
    const quantities = async () =>
      (await warehouses.getRemainderItemsWithCount({ order: { id: 'ASC' } }))[0].map(
        ({ quantity }) => quantity,
      );
    expect(await quantities()).toEqual([2.5, -1]);
    await warehouses.saveRemainderItems(9, [], true);
    expect(await quantities()).toEqual([]);

    const documents = TestBed.inject(DocumentsDbSource);
    const document: MaterialAssetsDocument = {
      id: 3,
      sequentialId: 30,
      docType: 'moving',
      state: 'drafted',
      accountedAt: '2026-01-01',
      createdAt: '2026-01-01',
      author: { id: 1, name: 'Anna' },
      description: 'Spare parts',
    };
    await documents.saveDocuments([document]);
    const changed: Partial<MaterialAssetsDocument> = { id: 3, sequentialId: 30, state: 'accounted' };
    await documents.saveDocuments([changed as MaterialAssetsDocument]);
    expect(await documents.getDocument(30)).toMatchObject({ ...document, state: 'accounted' });
    await documents.saveItems(30, [remainder(1, 1), remainder(2, 2)], true);
    await documents.saveItem(30, remainder(2, 5));
    await documents.deleteItem(1);
    const [items] = await documents.getItemsWithCount({ where: { documentSequentialId: 30 } });
    expect(items.map(({ id, quantity }) => [id, quantity])).toEqual([[2, 5]]);
  });

  it('merge what the agent saw of a directory into what is stored', async () => {
    const source = TestBed.inject(DirectoriesDbSource);
    const item = (code: string, title: string, type = 'item'): TreeCollectionItem => ({
      type,
      code,
      title,
      value: code,
      is_parent: 'f',
    });
    const items = [item('b', 'old'), item('c', 'C'), item('g', 'Group', 'group')];
    await source.replace({ code: 'fuel', startedAt: 1, items, missing: [] }, 'Fuel');
    await source.save('fuel', [item('a', 'A'), item('b', 'new')]);
    const stored = await source.findByCode('fuel');
    expect([stored?.name, stored?.items.map(({ title }) => title)]).toEqual([
      'Fuel',
      ['A', 'new', 'C', 'Group'],
    ]);
    expect(await source.summaries()).toMatchObject([{ code: 'fuel', itemsCount: 3, groupsCount: 1 }]);
    await source.remove('fuel');
    expect([await source.listAll(), await source.findDownload('fuel')]).toEqual([[], undefined]);
  });
});
