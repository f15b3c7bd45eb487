import { computed, inject, Injectable, signal } from '@angular/core';
import type { FilterValue } from '@app/core/filters/filter-value';
import { UserRelatedSettingsService, UserSettingKey } from '@app/core/settings/user-related-settings.service';

const FAVORITES = UserSettingKey.FAVORITE_ISSUES_FILTERS_KEYS;

/** The filters that the modal edits, in the order of their rows, and the agent's favourites. */
@Injectable()
export class FiltersModalViewModel {
  private readonly settings = inject(UserRelatedSettingsService);

  readonly filters = signal<readonly FilterValue[]>([]);
  readonly favoriteKeys = signal<readonly string[]>([]);
  readonly filtersWithValueCount = computed(
    () => this.filters().filter(({ isValueEmpty, type }) => !isValueEmpty && type !== 'unsupported').length,
  );

  init(filters: readonly FilterValue[], withFavorites: boolean): void {
    if (withFavorites) this.favoriteKeys.set(this.settings.getSettingOrOldSettingFromLocalStorage(FAVORITES));
    this.filters.set(this.sortFilters(filters.map((filter) => filter.clone())));
  }

  isFavorite({ key }: FilterValue): boolean {
    return this.favoriteKeys().includes(key);
  }

  toggleFavorite(filter: FilterValue): void {
    const { key } = filter;
    this.favoriteKeys.update((keys) =>
      this.isFavorite(filter) ? keys.filter((other) => other !== key) : [...keys, key],
    );
    this.settings.changeSetting(FAVORITES, [...this.favoriteKeys()]);
  }

  updateFilterValue(key: string, value: unknown): void {
    this.filters.update((filters) =>
      filters.map((filter) => (filter.key === key ? Object.assign(filter.clone(), { value }) : filter)),
    );
  }

  /** Sorted only when the modal opens: a row that moved after each tap would be hard to follow. */
  private sortFilters(filters: readonly FilterValue[]): FilterValue[] {
    const rank = (filter: FilterValue) => Number(filter.isValueEmpty) * 2 + Number(!this.isFavorite(filter));
    return [...filters].sort((a, b) => rank(a) - rank(b));
  }
}
