import type { CustomParameter, CustomParameterFieldType } from './custom-parameter';
import { CustomParamsService } from './custom-params.service';

describe('CustomParamsService', () => {
  const service = new CustomParamsService();
  const isPresent = (field_type: string, value?: unknown) =>
    service.isValuePresent({ field_type: field_type as CustomParameterFieldType, value } as CustomParameter);

  it.each<[field_type: string, present: unknown[], missing: unknown[]]>([
    ['ftstring', ['text', 5], ['', 0, null, undefined]],
    ['ftmultiselect', [['a']], [[], null, undefined]],
    ['ftmultiselect_directory', [['a']], [[], null]],
    ['ftcheckbox', [true, false], [null, undefined, 'true']],
    [
      'fttext',
      ['<p>a</p>', '<p><br></p>', '<br/>'],
      [null, '<p>&nbsp; \n</p><br />', '<div style="text-align: center;"><strong><em></em></strong></div>'],
    ],
    ['ftunknown', [], ['text', true, ['a']]],
  ])('tells a value worth showing of %s from none', (fieldType, present, missing) => {
    expect(present.filter((value) => !isPresent(fieldType, value))).toEqual([]);
    expect(missing.filter((value) => isPresent(fieldType, value))).toEqual([]);
  });
});
