import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { ServicesRepository } from '@app/data/repositories/services.repository';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import { issueFake } from '@app/models/issue.fake';
import type { IssueServiceForm } from '@app/models/issue-service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ServiceItemFormValidator } from './service-item-form.validator';
import { ServiceItemFormViewModel, type ServiceItemValues } from './service-item-form.view-model';

const CALL_OUT = { id: 3, name: 'Call-out', price: 100, nds: 20, unit: 'pcs' };

describe('the form of a line', () => {
  let vm: ServiceItemFormViewModel;
  let validator: ServiceItemFormValidator;
  /** What a colleague changes while the form is open. */
  let theirs: Partial<IssueServiceForm>;
  let sent: unknown[];

  beforeEach(() => ([theirs, sent] = [{}, []]));

  const open = async (
    form: IssueServiceForm,
    { line = undefined as number | undefined, seesCost = true },
  ) => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: CurrentUserProvider, useValue: { user: { id: 9, name: 'Me' } } },
        { provide: PermissionsService, useValue: { hasPermission: () => seesCost } },
        {
          provide: ServicesRepository,
          useValue: {
            getForm: () => Promise.resolve({ ...form, ...theirs }),
            updateIssueService: (...[, , body]: unknown[]) => Promise.resolve(sent.push(body)),
          },
        },
        FormParameters,
        ServiceItemFormValidator,
        ServiceItemFormViewModel,
      ],
    });
    vm = TestBed.inject(ServiceItemFormViewModel);
    validator = TestBed.inject(ServiceItemFormValidator);
    vm.init(issueFake(7, { assignee: null }), line);
    return vm.loadServiceItemForm();
  };

  it.each<[string, () => void, Partial<ServiceItemValues>, object]>([
    [
      'letters for a quantity count as one piece',
      () => vm.quantityChanged('two'),
      { total: '100', totalNds: '16.67' },
      { quantity: 'validations.wrong-parameter' },
    ],
    [
      'a discount that is too high counts as none',
      () => vm.discountChanged('150'),
      { total: '100' },
      { discount: 'validations.may-be-lte' },
    ],
    ['a surcharge', () => vm.discountChanged('-20'), { total: '120' }, { discount: '' }],
    [
      'a total with three decimals counts as nothing',
      () => vm.totalChanged('50.125'),
      { total: '50.125', discount: '100', totalNds: '0' },
      { total: 'validations.wrong-parameter' },
    ],
    [
      'a typed total',
      () => vm.totalChanged('350'),
      { total: '350', discount: '-100', totalNds: '58.33' },
      {},
    ],
    [
      'no service any more',
      () => vm.serviceChanged(),
      { total: '0', totalNds: '0', unit: '' },
      { service: 'validations.cant-be-empty' },
    ],
  ])('follows every edit: %s', async (_name, edit, values, errors) => {
    await open({ quantity: 1, discount: 0 }, {});
    expect(vm.values()).toMatchObject({ total: '0', totalNds: '0', performer: { id: 9 } });
    vm.serviceChanged(CALL_OUT);
    edit();
    expect(vm.values()).toMatchObject(values);
    expect(validator.errors()).toMatchObject(errors);
  });

  it('is never held up by what the agent does not see', async () => {
    await open({ quantity: 2 }, { seesCost: false });
    vm.serviceChanged(CALL_OUT);
    vm.performerChanged(undefined);
    expect(vm.validateAllParameters()).toBe(true);
    expect(vm.formEditParams()).toEqual({
      service: {
        ...{ service_id: 3, quantity: 2, discount: 0, performer_id: null },
        ...{ comment: '', total: 200, total_nds: 33.33 },
      },
    });
    vm.discountChanged('101');
    expect(vm.validateAllParameters()).toBe(true);
    validator.showRefusal({ discount: ['Too high'], quantity: ['Too many'] });
    expect([validator.baseError(), validator.errors().quantity]).toEqual(['Too high', 'Too many']);
  });

  it.each<[string, () => void, object]>([
    [
      'the comment',
      () => vm.commentChanged('Mine'),
      { comment: 'Mine', quantity: 3, discount: 5, total: 285 },
    ],
    ['the discount', () => vm.discountChanged('10'), { comment: '', quantity: 3, discount: 10, total: 270 }],
    ['the quantity', () => vm.quantityChanged('2'), { comment: '', quantity: 2, discount: 5, total: 190 }],
  ])(
    'undoes nothing that others have changed of the line when the agent changes %s',
    async (_, edit, line) => {
      const stored = { quantity: 1, discount: 5, service: CALL_OUT, total: 95, total_nds: 15.83 };
      await open({ ...stored, can_edit_service: true }, { line: 4 });
      edit();
      theirs = { quantity: 3, total: 285, total_nds: 47.5 };
      await vm.submit();
      expect(sent).toMatchObject([{ service: line }]);
    },
  );

  it('goes on from what the server has after a lost answer', async () => {
    const stored = { quantity: 3, discount: 0, service: CALL_OUT, total: 300, total_nds: 50 };
    await open({ ...stored, can_edit_service: true }, { line: 4 });
    vm.totalChanged('100');
    await vm.submit();
    theirs = { discount: 66.67, total: 100, total_nds: 16.67 };
    await vm.submit();
    expect(sent[1]).toEqual(sent[0]);
    vm.totalChanged('300');
    await vm.submit();
    expect(sent[2]).toMatchObject({ service: { discount: 0, total: 300 } });
  });

  it('shows a stored line as it is, and only one that may be changed', async () => {
    const stored = { quantity: 1, discount: 5, service: CALL_OUT, unit: 'h', total: 94.999, total_nds: 1 };
    expect(await open({ ...stored, can_edit_service: false }, { line: 4 })).toBe(false);
    expect(await open({ ...stored, can_edit_service: true }, { line: 4 })).toBe(true);
    expect(vm.values()).toMatchObject({ total: '94.999', totalNds: '1', unit: 'h', performer: undefined });
  });
});
