import { inject, Injectable } from '@angular/core';
import {
  type FilterValue,
  HierarchySelectFilterValue,
  IntervalFilterValue,
  SelectFilterValue,
  StaticSelectFilterValue,
  StringFilterValue,
} from '@app/core/filters/filter-value';
import { ModalPages } from '@app/core/ui/modal-pages';
import { PickersController } from '../pickers/pickers.controller';

/** Opens the picker for a filter's type. */
@Injectable({ providedIn: 'root' })
export class FilterValuePicker {
  private readonly modalPages = inject(ModalPages);
  private readonly pickers = inject(PickersController);

  /** Returns the new value, or undefined when the agent went back. */
  async choose(filter: FilterValue, name: string): Promise<unknown> {
    if (filter instanceof SelectFilterValue) return this.chooseRecords(filter, name);
    if (filter instanceof StaticSelectFilterValue) return this.chooseOptions(filter, name);
    if (filter instanceof HierarchySelectFilterValue) return this.pickers.chooseWorkTypes(name, filter.value);
    if (filter instanceof IntervalFilterValue) return this.choosePeriod(filter, name);
    if (filter instanceof StringFilterValue) return this.chooseText(filter, name);
    return filter.isValueEmpty;
  }

  private async chooseRecords({ value, meta }: SelectFilterValue, title: string): Promise<unknown> {
    const selectedItems = value.map((id) => ({ id }));
    const chosen = await this.pickers.chooseEntries({ title, selectedItems, ...meta });
    return chosen?.map(({ id }) => id);
  }

  private async chooseOptions({ value, meta }: StaticSelectFilterValue, name: string): Promise<unknown> {
    const inputs = {
      title: name,
      options: meta.options.map((option) => ({ id: option.value, name: option.name })),
      selected: value.length || meta.multiselect ? value : [null],
    };
    if (meta.multiselect) return this.pickers.chooseOptions(inputs);
    const chosen = await this.pickers.chooseOption(inputs);
    return chosen === undefined ? undefined : [chosen].filter((option) => option !== null);
  }

  private async choosePeriod(filter: IntervalFilterValue, title: string): Promise<unknown> {
    const { from, to } = filter.value;
    const withTime = filter.type === 'datetime-interval';
    const period = await this.pickers.choosePeriod({ title, withTime, selectedDateTime: [from, to] });
    return period && { from: period[0], to: period[1] };
  }

  private async chooseText({ value }: StringFilterValue, name: string): Promise<unknown> {
    const { StringFilterModal } = await import('./string-filter-modal.component');
    const text = await this.modalPages.open<string>(StringFilterModal, { name, value });
    // An empty text changes nothing. The field has its own button for that.
    return text || undefined;
  }
}
