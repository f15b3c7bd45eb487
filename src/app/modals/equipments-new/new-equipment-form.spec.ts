import { TestBed } from '@angular/core/testing';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { provideTranslateService } from '@ngx-translate/core';
import { NewEquipmentErrors } from './new-equipment-errors';
import { NewEquipmentFormModel } from './new-equipment-form.model';

const parameter = (code: string, value: unknown, given: Partial<CustomParameter> = {}): CustomParameter => ({
  ...{ code, value, name: code, field_type: 'ftstring', required: false, editable: true },
  ...given,
});

describe('the form for new equipment', () => {
  let errors: NewEquipmentErrors;
  let form: NewEquipmentFormModel;
  let parameters: FormParameters;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), FormParameters, NewEquipmentErrors, NewEquipmentFormModel],
    });
    errors = TestBed.inject(NewEquipmentErrors);
    form = TestBed.inject(NewEquipmentFormModel);
    parameters = TestBed.inject(FormParameters);
  });

  it('keeps what was typed when another kind asks for the same, unless that brings a value', () => {
    form.setParameters([parameter('power', '12 kW'), parameter('gas', 'R-32'), parameter('gone', 'x')]);
    form.setParameters([parameter('gas', 'R-134a'), parameter('power', null), parameter('floor', '')]);
    expect(form.serializeForm().custom_parameters).toEqual({ gas: 'R-134a', power: '12 kW', floor: '' });
  });

  it('asks for what is required', () => {
    form.setParameters([
      parameter('box', false, { field_type: 'ftcheckbox', required: true }),
      parameter('text', '<p>&nbsp;</p>', { field_type: 'fttext', required: true }),
      parameter('list', [], { field_type: 'ftmultiselect', required: true }),
      parameter('free', null),
    ]);
    expect(errors.validate({ kind: true, place: false })).toBe(false);
    expect(Object.keys(parameters.errors())).toEqual(['box', 'text']);
    expect(errors.errors()).toMatchObject({
      typeManufacturerModel: '',
      selectedInheritedData: expect.stringMatching(/./) as string,
    });
  });

  it("puts the server's reasons beside their fields, and the rest where it can be seen", () => {
    form.setParameters([parameter('power', '')]);
    errors.showRefusal({
      equipment_kind: ['is closed', 'is old'],
      agreement_ids: ['do not fit'],
      custom_parameters: { power: ['is too high'] },
      validation_triggers_errors: { form_error: 'Not today', field_errors: { serial_number: ['is taken'] } },
    });
    expect(errors.errors()).toMatchObject({
      typeManufacturerModel: 'is closed,is old',
      serialNumber: 'is taken',
    });
    expect(parameters.errors()).toEqual({ power: 'is too high' });
    expect(errors.baseError()).toContain('Not today');
    expect(errors.baseError()).toContain('do not fit');
  });
});
