import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { RecordChanges } from '@app/core/records/record-changes';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { MaterialAssetsDocumentsRepository } from '@app/data/repositories/bound-documents.repositories';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type {
  DocumentState,
  DocumentType,
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import { DocumentContents } from '../document-contents';
import { exceedsStock } from './document-stock';
import { DocumentItemsViewModel } from './document-items.view-model';
import { MaterialAssetItemFormViewModel } from './material-asset-item-form.view-model';

const item: MaterialAssetsDocumentItem = {
  ...{ id: 5, nomenclatureItemId: 70, quantity: 2, name: 'Pipe', unit: 'm', itemType: 'material' },
  fromWarehouseRemainders: 3,
};

const page = (documentState: DocumentState, records = [item]) => ({
  ...{ records, totalCount: records.length, totalPages: 1, documentState },
  policies: { create_and_update_document: true },
});

describe('items of an inventory document', () => {
  let server: ServerAndCopiesFake;
  let actions: PopoverAction[];
  let opened: object[];

  beforeEach(async () => {
    opened = [];
    server = new ServerAndCopiesFake();
    const paramMap = convertToParamMap({ documentSequentialId: '12', documentType: 'moving' });
    server.providers.push(
      ...[DocumentContents, DocumentItemsViewModel, MaterialAssetItemFormViewModel],
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
      { provide: DocumentsRepository, useExisting: MaterialAssetsDocumentsRepository },
      {
        provide: ActionsPopoverController,
        useValue: { open: (_: Event, offered: PopoverAction[]) => (actions = offered) },
      },
      { provide: ModalPages, useValue: { open: (_: unknown, inputs: object) => opened.push(inputs) } },
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
    );
    await server.start();
  });

  it.each<[string, number | string]>([
    ['', 'validations.wrong-parameter'],
    ['-', 'validations.wrong-parameter'],
    ['9'.repeat(309), 'validations.wrong-parameter'],
    ['0', 'modals.material-asset-item-form.errors.cannot-be-zero'],
    ['-1', 'modals.material-asset-item-form.errors.cannot-be-zero'],
    ['0.5', 0.5],
    ['2.5 kg', 2.5],
    ['2..5', 'validations.wrong-parameter'],
  ])('takes the quantity "%s" as %s', async (text, expected) => {
    server.answer = item;
    const form = TestBed.inject(MaterialAssetItemFormViewModel);
    form.init('moving', item);
    form.onQuantityChange(text);
    const saved = await form.submit();
    const body = { material_assets_document_item: { nomenclature_item_id: 70, quantity: expected } };
    const request = { verb: 'patch', path: 'material_assets/documents/12/items/5', params: body };
    expect(form.errors().quantity ?? saved).toEqual(typeof expected === 'string' ? expected : item);
    expect(server.requests.slice(0, 1)).toEqual(typeof expected === 'string' ? [] : [request]);
  });

  it('keeps the form open after a refusal and after an answer that is none', async () => {
    const form = TestBed.inject(MaterialAssetItemFormViewModel);
    form.init('moving', item);
    for (const answer of [{ error: 'Closed' }, '<html>A hotel', undefined]) {
      server.answer = answer;
      expect(await form.submit()).toBeUndefined();
    }
    expect(form.quantity()).toBe('2');
  });

  it('follow what the server has saved after the agent left the form, and what became of the document', async () => {
    const vm = TestBed.inject(DocumentItemsViewModel);
    const repository = TestBed.inject(DocumentsRepository);
    const reference = { documentSequentialId: 12 };
    const body = { nomenclature_item_id: 70, quantity: 2 };
    server.answer = page('drafted');
    await vm.list.reload();
    server.answer = { ...item, id: 6 };
    await repository.createDocumentItem(reference, body);
    await repository.createDocumentItem({ documentSequentialId: 13 }, body);
    server.answer = { ...item, quantity: 3 };
    await repository.updateDocumentItem(reference, 5, body);
    expect(vm.list.items().map(({ id, quantity }) => [id, quantity])).toEqual([
      [5, 3],
      [6, 2],
    ]);
    server.answer = null;
    await repository.deleteDocumentItem(reference, 5);
    expect(vm.list.items().map(({ id }) => id)).toEqual([6]);

    const document = { id: 112, sequentialId: 12, state: 'accounted' } as MaterialAssetsDocument;
    TestBed.inject(RecordChanges).loaded('document', document);
    expect(vm.canEdit()).toBe(false);
  });

  it('open in the form as the server has them now, and not at all when it refuses or has them no more', async () => {
    const vm = TestBed.inject(DocumentItemsViewModel);
    server.answer = page('drafted');
    await vm.list.reload();
    await vm.openActions(new Event('click'), item);
    for (const answer of [undefined, page('drafted', [{ ...item, quantity: 7 }]), page('drafted', [])]) {
      server.answer = answer;
      await actions[0].handler?.();
    }
    expect(opened).toEqual([
      expect.objectContaining({ editableItem: expect.objectContaining({ quantity: 7 }) }),
    ]);
    expect(vm.list.isEmpty()).toBe(true);
  });

  it('stay open to changes while the phone’s copy, which grants none, stands in for a silent server', async () => {
    const vm = TestBed.inject(DocumentItemsViewModel);
    server.answer = page('drafted');
    await vm.list.reload();
    const value = { ...page('drafted'), policies: {} };
    const copy = { value, isCopy: true, later: new Promise<undefined>(() => {}) };
    await TestBed.inject(DocumentContents).page(Promise.resolve(copy), 'documentItemsCount');
    expect(vm.canEdit()).toBe(true);
  });

  it.each<[DocumentType, number | null | undefined, boolean]>([
    ['writing_off', 4, true],
    ['writing_off', 5, false],
    ['moving', null, true],
    ['moving', undefined, false],
    ['posting', 0, false],
  ])('warns when a document of type %s takes 5 of %s: %s', (type, inStock, warns) => {
    expect(exceedsStock(type, 5, { fromWarehouseRemainders: inStock })).toBe(warns);
  });

  it('can be changed only in a draft, by who may, and while the server answers', async () => {
    const vm = TestBed.inject(DocumentItemsViewModel);
    const load = async (documentState: string, create_and_update_document: boolean) => {
      const page = { records: [item], totalCount: 1, totalPages: 1 };
      server.answer = { ...page, documentState, policies: { create_and_update_document } };
      await vm.list.reload();
      return vm.canEdit();
    };
    expect(await load('drafted', false)).toBe(false);
    expect(await load('waiting_for_approve', true)).toBe(false);
    expect(await load('drafted', true)).toBe(true);
    await server.offline(() => vm.list.reload());
    expect([vm.canEdit(), vm.list.items().length]).toEqual([false, 1]);
  });
});
