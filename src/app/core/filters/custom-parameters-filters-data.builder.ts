import { inject, Injectable } from '@angular/core';
import type { CustomParameterFilterDefinition, FilterData } from '@app/models/filter-data';
import { CustomParameterFiltersBuilder } from './custom-parameter-filters.builder';

/** Turns what the server offers for filtering equipment or service aims into the entries of a filter form. */
@Injectable({ providedIn: 'root' })
export class CustomParametersFiltersDataBuilder {
  private readonly issueFilters = inject(CustomParameterFiltersBuilder);

  prepareFiltersData(definitions: readonly CustomParameterFilterDefinition[]): FilterData[] {
    return definitions.flatMap((definition) => this.entryFor(definition) ?? []);
  }

  private entryFor({
    fieldType,
    code,
    name,
    collection = [],
  }: CustomParameterFilterDefinition): FilterData | undefined {
    const base = { key: code, name, isMainFilter: false };
    switch (fieldType) {
      case 'ftdate':
      case 'ftdatetime':
        return {
          ...{ ...base, filterType: 'date-time-interval', withTime: fieldType === 'ftdatetime' },
          ...{ gtKey: `${code}_gteq`, ltKey: `${code}_lteq` },
        };
      case 'ftselect':
      case 'ftmultiselect':
        return { ...base, filterType: 'static-select', collection, multiselect: true };
      case 'ftcheckbox':
        return {
          ...{ ...base, filterType: 'static-select' },
          ...{ collection: this.issueFilters.yesOrNo(), multiselect: false },
        };
      default:
        return undefined;
    }
  }
}
