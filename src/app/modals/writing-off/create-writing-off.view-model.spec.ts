import { TestBed } from '@angular/core/testing';
import { WritingOffsRepository } from '@app/data/repositories/writing-offs.repository';
import { provideTranslateService } from '@ngx-translate/core';
import { CreateWritingOffViewModel } from './create-writing-off.view-model';

const warehouse = (id: number) => ({ id, sequentialId: id + 10, name: `Warehouse ${id}` });

describe('CreateWritingOffViewModel', () => {
  let vm: CreateWritingOffViewModel;
  /** What the warehouse says of the goods; nothing when it can't be asked. */
  let remainder: { warehouseReminders?: number | null } | undefined;
  const proposal = {
    availableServices: [
      { name: 'Filter', quantity: 2, service: { nomenclatureItemId: 5 } },
      { name: 'Cable', quantity: 1.5, service: { nomenclatureItemId: 6 } },
    ],
  };
  const names = () => vm.records().map(({ name, quantity }) => `${quantity} ${name}`);

  beforeEach(async () => {
    const repository = {
      getProposal: () => Promise.resolve(proposal),
      getRemainder: () => Promise.resolve(remainder),
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: WritingOffsRepository, useValue: repository },
        CreateWritingOffViewModel,
      ],
    });
    vm = TestBed.inject(CreateWritingOffViewModel);
    await vm.createMaterialAssetsFromIssueServices();
  });

  it('takes the same goods from two warehouses', async () => {
    await vm.createMaterialAssetsFromIssueServices();
    vm.removeMaterialAsset(vm.records()[3]);
    await vm.changeWarehouse(vm.records()[0], warehouse(1));
    vm.duplicateMaterialAsset(vm.records()[0]);
    expect(names()).toEqual(['2 Filter', ' Filter', '1.5 Cable', '2 Filter']);
    expect(vm.records()[1]).toMatchObject({ nomenclatureItemId: 5, errors: {} });
    expect(vm.records()[1].warehouse).toBeUndefined();

    vm.removeMaterialAsset(vm.records()[3]);
    vm.removeMaterialAsset(vm.records()[2]);
    vm.changeQuantity(vm.records()[1], '0.00001');
    expect(vm.validateAllMaterialAssets()).toBe(false);
    expect(vm.records().map(({ errors }) => errors.warehouse)).toEqual([
      undefined,
      'validations.cant-be-empty',
    ]);
    await vm.changeWarehouse(vm.records()[1], warehouse(2));
    expect(vm.validateAllMaterialAssets()).toBe(true);
    expect(vm.submitParams()).toEqual({
      documents: [
        { quantity: 2, warehouse_id: 1, nomenclature_item_id: 5 },
        { quantity: 0.00001, warehouse_id: 2, nomenclature_item_id: 5 },
      ],
    });
  });

  it("never measures a quantity by another warehouse's stock", async () => {
    const known = async (answer: typeof remainder) => {
      remainder = answer;
      await vm.changeWarehouse(vm.records()[0], warehouse(1));
      return vm.records()[0].warehouseRemainders;
    };
    expect(await known({ warehouseReminders: 40 })).toBe(40);
    expect(await known(undefined)).toBeUndefined();
    expect(await known({ warehouseReminders: null })).toBe(0);
    expect(await known({})).toBe(Infinity);

    remainder = { warehouseReminders: 40 };
    const late = vm.changeWarehouse(vm.records()[0], warehouse(1));
    remainder = undefined;
    await vm.changeWarehouse(vm.records()[0], warehouse(2));
    await late;
    expect(vm.records()[0].warehouseRemainders).toBeUndefined();
  });
});
