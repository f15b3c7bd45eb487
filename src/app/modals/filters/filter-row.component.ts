import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import {
  type FilterValue,
  IntervalFilterValue,
  ListFilterValue,
  StaticSelectFilterValue,
  StringFilterValue,
} from '@app/core/filters/filter-value';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { Favorite24IconComponent } from '@kit/icons/favorite-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';

/** A row with a filter and its value. The form around it changes the value. */
@Component({
  selector: 'app-filter-row',
  imports: [
    AssociationRowComponent,
    Favorite24IconComponent,
    LibBadgeComponent,
    LibSelectFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './filter-row.component.html',
  styleUrl: './filter-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterRowComponent {
  private readonly humanDatetime = inject(HumanDatetimePipe);

  readonly name = input('');
  readonly filter = input.required<FilterValue>();
  readonly isFavorite = input(false);
  /** Says in words that the filter is empty, and labels both ends of a period. */
  readonly isSpelledOut = input(false);

  readonly edit = output();
  readonly clear = output();

  protected readonly titleIcons = computed(() => (this.isFavorite() ? [Favorite24IconComponent] : []));
  protected readonly hasValue = computed(() => !this.filter().isValueEmpty);
  protected readonly icon = computed(() =>
    this.filter() instanceof IntervalFilterValue ? CalendarIconComponent : Dropdown16IconComponent,
  );
  protected readonly chosenCount = computed(() => {
    const filter = this.filter();
    const isOne = filter instanceof StaticSelectFilterValue && !filter.meta.multiselect;
    return filter instanceof ListFilterValue && !isOne ? filter.value.length : 0;
  });
  /** Undefined for filters that are no period. */
  protected readonly ends = computed(() => {
    const filter = this.filter();
    if (!(filter instanceof IntervalFilterValue)) return undefined;
    const { from, to } = filter.value;
    return { from: this.written(from, filter.type), to: this.written(to, filter.type) };
  });
  protected readonly text = computed(() => {
    const filter = this.filter();
    if (filter instanceof StringFilterValue) return filter.value;
    if (!(filter instanceof StaticSelectFilterValue)) return '';
    return filter.meta.options.find(({ value }) => value === filter.value[0])?.name ?? '';
  });

  private written(date: string | null, type: FilterValue['type']): string {
    const hasTime = type !== 'date-interval';
    if (this.isSpelledOut()) return this.humanDatetime.transform(date, hasTime ? 'full' : 'dateOnly', null);
    return this.humanDatetime.transform(
      date,
      hasTime ? 'fullWithConditionedYear' : 'dateWithConditionedYear',
    );
  }
}
