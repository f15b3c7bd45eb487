import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import type { FilterValue } from '@app/core/filters/filter-value';
import { IssuesFiltersDataModel } from '@app/core/filters/issues-filters.data-model';
import type { FilterData, FilterValues } from '@app/models/filter-data';
import { Favorite24IconComponent } from '@kit/icons/favorite-24-icon.component';
import { FavoriteOutlineIconComponent } from '@kit/icons/favorite-outline-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FilterRowComponent } from '../filters/filter-row.component';
import { FilterValuePicker } from '../filters/filter-value.picker';
import { changeOf, filterOf } from './filter-field';

interface Field {
  entry: FilterData;
  filter: FilterValue;
  title: string;
}

/** A field for each filter. The form around it keeps the values. */
@Component({
  selector: 'filters-list',
  imports: [
    Favorite24IconComponent,
    FavoriteOutlineIconComponent,
    FilterRowComponent,
    LibIconButtonComponent,
    TranslatePipe,
  ],
  template: `
    @for (field of fields(); track field.entry.key) {
      <div class="field">
        @if (showFavoriteStars()) {
          <lib-icon-button
            class="flat"
            [attr.aria-label]="'modals.filters.info-alert.title' | translate"
            [attr.aria-pressed]="filtersDataModel.isFavorite(field.entry.key)"
            (click)="filtersDataModel.changeFavorite(field.entry.key)"
          >
            @if (filtersDataModel.isFavorite(field.entry.key)) {
              <favorite-24-icon width="24" height="24" />
            } @else {
              <favorite-outline-icon width="24" height="24" />
            }
          </lib-icon-button>
        }
        <app-filter-row
          [attr.data-filter]="field.entry.key"
          [filter]="field.filter"
          [isSpelledOut]="true"
          [name]="field.title"
          (clear)="clear(field)"
          (edit)="edit(field)"
        />
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .field {
      display: flex;
      align-items: center;
      gap: 8px;
    }
    app-filter-row {
      flex: 1;
      min-width: 0;
    }
    favorite-24-icon {
      color: var(--COMPLEMENT_GOLD_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FiltersListComponent {
  private readonly filterValuePicker = inject(FilterValuePicker);
  private readonly translate = inject(TranslateService);
  protected readonly filtersDataModel = inject(IssuesFiltersDataModel);

  readonly filtersData = input<readonly FilterData[]>([]);
  readonly selectedMainFilters = input<FilterValues>({});
  readonly selectedCustomParamsFilters = input<FilterValues>({});
  readonly showFavoriteStars = input(false);

  readonly mainFilterChange = output<FilterValues>();
  readonly customParamsFilterChange = output<FilterValues>();

  protected readonly fields = computed(() =>
    this.filtersData().map((entry): Field => {
      const values = entry.isMainFilter ? this.selectedMainFilters() : this.selectedCustomParamsFilters();
      const title =
        entry.name ?? (this.translate.instant(`pages.filters.filters-list.${entry.key}`) as string);
      return { entry, filter: filterOf(entry, values), title };
    }),
  );

  protected async edit(field: Field): Promise<void> {
    const value = await this.filterValuePicker.choose(field.filter, field.title);
    if (value !== undefined) this.submit(field, value);
  }

  protected clear(field: Field): void {
    const emptied = field.filter.clone();
    emptied.clear();
    this.submit(field, emptied.value);
  }

  private submit({ entry, filter }: Field, value: unknown): void {
    const output = entry.isMainFilter ? this.mainFilterChange : this.customParamsFilterChange;
    output.emit(changeOf(filter, value));
  }
}
