import { TestBed } from '@angular/core/testing';
import { RecordChanges } from '@app/core/records/record-changes';
import type {
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import { IssueDocumentsRepository, MaterialAssetsDocumentsRepository } from './bound-documents.repositories';
import { ServerAndCopiesFake } from './server-and-copies.fake';

const TICKET = 7;

const documentFake = (id: number, fields: Partial<MaterialAssetsDocument> = {}): MaterialAssetsDocument => ({
  id: 1000 + id,
  sequentialId: id,
  docType: 'posting',
  state: 'drafted',
  accountedAt: '2026-01-01T10:00:00+03:00',
  createdAt: `2026-01-0${id}T10:00:00+03:00`,
  author: { id: 1, name: 'Anna' },
  ...fields,
});
const itemFake = (id: number): MaterialAssetsDocumentItem => ({
  id,
  nomenclatureItemId: 2,
  quantity: 1.5,
  name: 'Pipe',
  unit: 'm',
  itemType: 'material',
});
const records = <T>(...items: T[]) => ({ records: items, totalCount: items.length, totalPages: 1 });

describe('inventory documents', () => {
  let world: ServerAndCopiesFake;
  let account: MaterialAssetsDocumentsRepository;
  let ticket: IssueDocumentsRepository;

  beforeEach(async () => {
    world = new ServerAndCopiesFake();
    await world.start();
    account = TestBed.inject(MaterialAssetsDocumentsRepository);
    ticket = TestBed.inject(IssueDocumentsRepository);
  });

  /** The numbers of a ticket's stored documents. */
  const stored = async (doc_type?: MaterialAssetsDocument['docType']) => {
    const { value } = await world.offline(() => ticket.getDocuments({ page: 1, doc_type }, TICKET));
    return value?.records.map(({ sequentialId }) => sequentialId);
  };

  it('stay with their ticket, whoever reads or changes them later', async () => {
    const reference = { documentSequentialId: 1, issueSequentialId: TICKET };
    world.answer = records(documentFake(1), documentFake(2, { docType: 'writing_off' }), documentFake(3));
    await ticket.getDocuments({ page: 1 }, TICKET);
    expect(await stored()).toEqual([3, 2, 1]);
    expect(await stored('writing_off')).toEqual([2]);

    world.answer = records(documentFake(1, { issueSequentialId: null }), documentFake(4));
    await account.getDocuments({ page: 1 });
    world.answer = documentFake(2);
    await account.getDocument({ documentSequentialId: 2 });
    world.answer = documentFake(3, { state: 'accounted' });
    await account.updateDocumentState({ documentSequentialId: 3 }, 'account_document');
    world.answer = documentFake(5);
    await ticket.createDocument({}, TICKET);
    await ticket.changeDocumentEquipmentCompanyAction(reference, null);
    expect(await stored()).toEqual([5, 3, 2, 1]);
    expect(world.requests.map(({ path }) => path)).toEqual([
      'issues/7/material_assets/documents',
      'material_assets/documents',
      'material_assets/documents/2',
      'material_assets/documents/3/states',
      'issues/7/material_assets/documents',
      'issues/7/material_assets/documents/1',
    ]);
  });

  it('are not changed by a refusal, nor by what is no answer', async () => {
    const changed: unknown[] = [];
    TestBed.inject(RecordChanges)
      .of('document')
      .subscribe(({ record }) => changed.push(record?.state));
    world.answer = documentFake(1);
    await account.getDocument({ documentSequentialId: 1 });
    world.answer = { error: 'Not enough in stock' };
    const refusal = await account.updateDocumentState({ documentSequentialId: 1 }, 'account_document');
    expect(refusal).toMatchObject({ kind: 'refused', reasons: 'Not enough in stock' });
    world.answer = '<html>Welcome to our hotel';
    expect(await account.createDocument({})).toEqual({ kind: 'lost' });
    expect(world.refusals).toHaveLength(2);
    const copy = await world.offline(() => account.getDocument({ documentSequentialId: 1 }));
    expect([copy?.state, changed]).toEqual(['drafted', []]);

    world.answer = documentFake(1, { state: 'waiting_for_approve' });
    await account.updateDocumentState({ documentSequentialId: 1 }, 'wait_of_approving');
    expect(changed).toEqual(['waiting_for_approve']);
  });

  it('keep copies of their items, which follow the server from the first page on', async () => {
    const reference = { documentSequentialId: 1 };
    const copy = async (page = 1) => {
      const { value } = await world.offline(() => account.getDocumentItems(reference, page));
      return value && { ...value, records: value.records.map(({ id }) => id) };
    };
    world.answer = documentFake(1);
    await account.getDocument(reference);
    world.answer = records(...Array.from({ length: 12 }, (_, i) => itemFake(i + 1)));
    await account.getDocumentItems(reference, 1);
    expect(await copy(2)).toEqual({
      ...{ records: [11, 12], totalCount: 12, totalPages: 2, documentState: 'drafted' },
      policies: { create_and_update_document: false, create: false },
    });

    world.answer = records(itemFake(2));
    await account.getDocumentItems(reference, 1);
    world.answer = itemFake(3);
    await account.createDocumentItem(reference, { nomenclature_item_id: 2, quantity: 1 });
    world.answer = { errors: { quantity: ['is too much'] } };
    const refused = await account.createDocumentItem(reference, { nomenclature_item_id: 2, quantity: 9 });
    expect(refused.kind).toBe('refused');
    world.answer = '<html>Welcome to our hotel';
    expect(await account.deleteDocumentItem(reference, 3)).toEqual({ kind: 'lost' });
    world.answer = null;
    expect(await account.deleteDocumentItem(reference, 2)).toMatchObject({ kind: 'done' });
    expect((await copy())?.records).toEqual([3]);
  });

  it('keep apart what a warehouse has none of and what nobody knows, and goods without a unit', async () => {
    const reference = { documentSequentialId: 1 };
    world.answer = records(
      { ...itemFake(1), fromWarehouseRemainders: null, unit: null },
      { ...itemFake(2), toWarehouseRemainders: 2.5 },
    );
    await account.getDocumentItems(reference, 1);
    const { value } = await world.offline(() => account.getDocumentItems(reference, 1));
    expect(
      value?.records.map((item) => [item.fromWarehouseRemainders, item.toWarehouseRemainders, item.unit]),
    ).toEqual([
      [0, undefined, ''],
      [undefined, 2.5, 'm'],
    ]);
  });

  it('keep copies of their equipment', async () => {
    const reference = { documentSequentialId: 1 };
    const equipment = (id: number, kind?: string) => ({
      ...{ id, sequentialId: id + 100, displayName: `Pump ${id}`, comment: '' },
      equipmentKind: kind ? { id: 1, name: kind } : null,
    });
    world.answer = records(equipment(1), equipment(2, 'Valve'), equipment(3, 'Pump'));
    await account.getDocumentEquipments(reference, 1);
    world.answer = equipment(4, 'Pump');
    await account.createDocumentEquipment(reference, 4);
    world.answer = {};
    await account.deleteDocumentEquipment(reference, 2);
    const { value } = await world.offline(() => account.getDocumentEquipments(reference, 1));
    expect(value?.records.map(({ id }) => id)).toEqual([3, 4, 1]);
  });
});
