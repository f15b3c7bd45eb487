import { refusedFields } from './refused-fields';

const FIELDS = { equipment_kind: 'kind', equipment_model: 'kind', serial_number: 'serialNumber' } as const;

describe('refusedFields', () => {
  it.each<[unknown, object]>([
    [
      { equipment_model: ['Old'], equipment_kind: ['No', 'way'], serial_number: 'Taken' },
      { fields: { kind: 'No, way\nOld', serialNumber: 'Taken' } },
    ],
    [
      { base: ['Closed'], parent_id: ['Missing'], custom_parameters: { seal: [['Short']], road: [] } },
      { others: ['Closed', 'parent_id: Missing'], parameters: { seal: 'Short' } },
    ],
    [
      {
        validation_triggers_errors: {
          form_error: ['Look'],
          field_errors: { serial_number: ['Odd'], custom_parameters: { seal: ['Long'], road: ['Wet'] } },
        },
        custom_parameters: { seal: ['Short'] },
      },
      { fields: { serialNumber: 'Odd' }, others: ['Look'], parameters: { seal: 'Short', road: 'Wet' } },
    ],
    ['Not today', { others: ['Not today'] }],
    [['One', 'Two'], { others: ['One, Two'] }],
    [{ constructor: ['Odd'] }, { others: ['constructor: Odd'] }],
    [undefined, {}],
  ])('finds a place for each reason in %j', (errors, expected) => {
    expect(refusedFields(errors, FIELDS, ', ')).toEqual({
      ...{ fields: {}, parameters: {}, others: [] },
      ...expected,
    });
  });
});
