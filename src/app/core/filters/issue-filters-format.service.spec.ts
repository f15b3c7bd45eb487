import {
  CheckboxFilterValue,
  DateIntervalFilterValue,
  EMPTY_INTERVAL_VALUE,
  type FilterValue,
  SelectFilterValue,
  StaticSelectFilterValue,
  StringFilterValue,
  UnsupportedFilterValue,
} from './filter-value';
import { IssueFiltersFormatService } from './issue-filters-format.service';

describe('IssueFiltersFormatService', () => {
  const service = new IssueFiltersFormatService();
  const category = 'mainAttribute';
  const catalogue = (): FilterValue[] => [
    new SelectFilterValue({
      key: 'status',
      value: [],
      category,
      meta: { collectionUrl: 'collections/statuses', grouped: false, withSearch: true },
    }),
    new StaticSelectFilterValue({
      key: 'flag',
      value: [],
      category,
      meta: { options: [], multiselect: false },
    }),
    new DateIntervalFilterValue({
      key: 'deadline',
      value: EMPTY_INTERVAL_VALUE,
      category,
      fromKey: 'deadline_gteq',
      toKey: 'deadline_lteq',
    }),
    new CheckboxFilterValue({ key: 'overdue', value: false, category }),
    new StringFilterValue({ key: 'parameters_code', value: ' ', category: 'customParameter' }),
  ];

  it('leaves out what is empty, inverted or not', () => {
    const filters = catalogue();
    filters.forEach((filter) => (filter.isInverted = true));
    filters.push(
      ...[[], '', null, 5].map((value, index) => new UnsupportedFilterValue({ key: `u${index}`, value })),
    );
    expect(service.presentedForRequestValue(filters)).toEqual({ values: {}, invertedKeys: [] });
  });

  it('restores a stored set as it was', () => {
    const values = {
      status: [3, 5],
      flag: 'true',
      deadline_gteq: '2024/05/01 08:00',
      deadline_lteq: null,
      overdue: '1',
      newer_filter: ['x'],
      parameters_gone: 'y',
    };
    const filters = service.parseFromRequestFormat(values, catalogue(), ['status']);
    expect(filters.map(({ value }) => value)).toEqual([
      [3, 5],
      ['true'],
      { from: '2024/05/01 08:00', to: null },
      '1',
      ' ',
      ['x'],
    ]);
    const { parameters_gone: _, ...kept } = values;
    expect(service.presentedForRequestValue(filters)).toEqual({ values: kept, invertedKeys: ['status'] });
  });

  it('lets a copy change without its original', () => {
    const [original] = service.parseFromRequestFormat({ status: [3] }, catalogue(), ['status']);
    const copy = original.clone();
    copy.clear();
    expect(copy).toBeInstanceOf(SelectFilterValue);
    expect([copy.isValueEmpty, copy.isInverted, original.value]).toEqual([true, true, [3]]);
  });
});
