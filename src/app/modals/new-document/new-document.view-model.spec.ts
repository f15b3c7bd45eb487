import { TestBed } from '@angular/core/testing';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { DocumentType, DocumentWarehouse, WarehouseSide } from '@app/models/material-assets-document';
import { outcomeOf } from '@kit/http/outcome';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { NewDocumentViewModel } from './new-document.view-model';

const warehouse = (id: number): DocumentWarehouse => ({ id, sequentialId: id + 100, name: `Store ${id}` });

describe('the form of a new inventory document', () => {
  let sent: unknown[];
  let answer: unknown;
  /** Nothing when the agent goes back. */
  let picked: DocumentWarehouse | undefined;

  const open = (type: DocumentType): NewDocumentViewModel => {
    sent = [];
    const createDocument = (...request: unknown[]) => {
      sent.push(request);
      return Promise.resolve(outcomeOf({ status: 200, data: answer }));
    };
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: DocumentsRepository, useValue: { createDocument } },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: ModalPages, useValue: {} },
        { provide: PickersController, useValue: { chooseWarehouse: () => Promise.resolve(picked) } },
        NewDocumentViewModel,
      ],
    });
    const vm = TestBed.inject(NewDocumentViewModel);
    vm.init(1001, type);
    return vm;
  };

  // Ten minutes before midnight in the account's zone.
  beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-01T20:50:00.250Z') }));
  afterEach(() => vi.useRealTimers());

  it.each<[DocumentType, WarehouseSide[], object]>([
    ['posting', ['to'], { to_warehouse_id: 5 }],
    ['writing_off', ['from'], { from_warehouse_id: 5 }],
    ['moving', ['from', 'to'], { from_warehouse_id: 5, to_warehouse_id: 6 }],
  ])('asks for the warehouses of the type "%s" and sends no other', async (type, sides, ids) => {
    const vm = open(type);
    expect(vm.validate()).toBe(false);
    expect(Object.keys(vm.errors())).toEqual(sides);
    for (const [index, side] of sides.entries()) {
      picked = warehouse(5 + index);
      await vm.changeWarehouse(side);
    }
    expect(vm.validate()).toBe(true);
    answer = { id: 9 };
    expect(await vm.submit()).toEqual(answer);
    expect(sent).toEqual([[{ doc_type: type, accounted_at: '2026-03-02T00:05:00+03:00', ...ids }, 1001]]);
  });

  it('keeps what was chosen when the agent goes back from a picker, and when the server refuses', async () => {
    const vm = open('moving');
    vm.validate();
    picked = warehouse(5);
    await vm.changeWarehouse('from');
    picked = undefined;
    await vm.changeWarehouse('from');
    expect([vm.errors().from, vm.errors().to]).toEqual([undefined, 'validations.cant-be-empty']);
    answer = { error: 'The store is closed' };
    expect(await vm.submit()).toBeUndefined();
    expect(vm.warehouses().from).toEqual(warehouse(5));
  });
});
