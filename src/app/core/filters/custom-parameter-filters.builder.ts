import { inject, Injectable } from '@angular/core';
import type { IssueParameterSetting } from '@app/models/account-settings';
import { TranslateService } from '@ngx-translate/core';
import {
  DateIntervalFilterValue,
  DateTimeIntervalFilterValue,
  EMPTY_INTERVAL_VALUE,
  type FilterValue,
  type OptionsMeta,
  StaticSelectFilterValue,
  StringFilterValue,
} from './filter-value';

export const CUSTOM_PARAMETER_FILTER_PREFIX = 'parameters_';

/** Asks the server for records whose parameter is empty. */
export const EMPTY_FILTER_VALUE = 'EMPTY_FILTER_VALUE';

const FILTER_PLACE = 'filter';
const category = 'customParameter' as const;

/** Turns the ticket parameters that an account defines into filters. */
@Injectable({ providedIn: 'root' })
export class CustomParameterFiltersBuilder {
  private readonly translate = inject(TranslateService);

  build(parameters: readonly IssueParameterSetting[] = []): FilterValue[] {
    return parameters
      .filter(({ employeeVisibility }) => employeeVisibility.includes(FILTER_PLACE))
      .sort((a, b) => a.sequentialId - b.sequentialId)
      .flatMap((parameter) => this.filterFor(parameter) ?? []);
  }

  /** By the keys of their filters. */
  displayNames(parameters: readonly IssueParameterSetting[] = []): Record<string, string> {
    return Object.fromEntries(
      parameters.map(({ code, name }) => [CUSTOM_PARAMETER_FILTER_PREFIX + code, name]),
    );
  }

  yesOrNo(): OptionsMeta['options'] {
    return [
      { value: null, name: this.text('not-mentioned') },
      { value: 'true', name: this.text('yes') },
      { value: 'false', name: this.text('no') },
    ];
  }

  private filterFor({ code, type, fieldTypeValues }: IssueParameterSetting): FilterValue | undefined {
    const key = CUSTOM_PARAMETER_FILTER_PREFIX + code;
    const interval = {
      ...{ key, category, value: { ...EMPTY_INTERVAL_VALUE } },
      ...{ fromKey: `${key}_gteq`, toKey: `${key}_lteq` },
    };
    const choice = (options: OptionsMeta['options'], multiselect: boolean) =>
      new StaticSelectFilterValue({ key, category, value: [], meta: { options, multiselect } });
    switch (type) {
      case 'ftdate':
        return new DateIntervalFilterValue(interval);
      case 'ftdatetime':
        return new DateTimeIntervalFilterValue(interval);
      case 'ftselect':
      case 'ftmultiselect':
        return choice(this.withEmptyOption(fieldTypeValues ?? []), true);
      case 'ftcheckbox':
      case 'ftsignature':
        return choice(this.yesOrNo(), false);
      case 'ftstring':
        return new StringFilterValue({ key, category, value: '' });
      default:
        return undefined;
    }
  }

  private withEmptyOption(values: readonly string[]): OptionsMeta['options'] {
    const empty = { value: EMPTY_FILTER_VALUE, name: this.text('not-mentioned') };
    return [empty, ...values.map((value) => ({ value, name: value }))];
  }

  private text(option: string): string {
    return this.translate.instant(`selectbox.options.${option}`) as string;
  }
}
