import { inject, Injectable } from '@angular/core';
import { CustomParameterFiltersBuilder } from '@app/core/filters/custom-parameter-filters.builder';
import type { FilterValue } from '@app/core/filters/filter-value';
import { FiltersValueObject } from '@app/core/filters/filters.value-object';
import { IssueFiltersFormatService } from '@app/core/filters/issue-filters-format.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import { toRequestDateTime } from '@app/core/shared/request-values';
import { FiltersDbSource } from '@app/data/db-sources/filters.db-source';
import type { CurrentUser } from '@app/models/current-user';
import type { FastFilter } from '@app/models/fast-filter';
import type { FiltersRequestValue } from '@app/models/issue-filters';
import { knownZone, readInZone } from '@kit/dates/moment';
import { BehaviorSubject, distinctUntilChanged, map, skip } from 'rxjs';

const DATE_WITH_ZONE = /^\d{4}-\d\d-\d\dT.*(Z|[+-]\d\d:?\d\d)$/;

/** The filters of the main ticket list. Each agent of this phone finds their own again. */
@Injectable({ providedIn: 'root' })
export class FiltersRepository {
  private readonly customParameterFilters = inject(CustomParameterFiltersBuilder);
  private readonly dbSource = inject(FiltersDbSource);
  private readonly filtersValueObject = inject(FiltersValueObject);
  private readonly format = inject(IssueFiltersFormatService);
  private readonly session = inject(SignedInSession);
  private readonly settingsModel = inject(SettingsModel);

  /** The `id` of the ready-made set that the agent has chosen and not changed since. */
  fastFilterId: number | null = null;

  private setOf = this.session.ended;
  private readonly set$ = new BehaviorSubject<FilterValue[]>(this.readStoredSet());
  readonly filters$ = this.set$.asObservable();

  constructor() {
    this.settingsModel.accountSettings$
      .pipe(
        map((settings) => JSON.stringify(settings?.issue_parameters)),
        distinctUntilChanged(),
        skip(1),
      )
      .subscribe(() => this.followParameters());
  }

  filters(): FilterValue[] {
    return this.set$.value;
  }

  presentedForRequestValue(): FiltersRequestValue {
    return this.format.presentedForRequestValue(this.filters());
  }

  /** For an agent whose session has not begun yet. */
  storedRequestValue(user: CurrentUser): FiltersRequestValue {
    const { values, invertedKeys } = this.dbSource.getFilters(user) ?? { values: {}, invertedKeys: [] };
    return { values, invertedKeys };
  }

  selectedCount(): number {
    return this.filters().filter(({ isValueEmpty }) => !isValueEmpty).length;
  }

  /** A form returns the filters in the order of its rows, but they are kept in the usual order. */
  setFilters(filters: FilterValue[]): void {
    this.publishAndStore(this.inCatalogue(filters), null);
  }

  setFastFilter({ id, value, inverted_values }: FastFilter): void {
    this.publishAndStore(this.parse(this.withOwnKeysAndTimes(value), inverted_values), id);
  }

  resetFiltersValues(): void {
    this.publishAndStore(this.catalogue(), null);
  }

  /** The stored filters stay. */
  clearFiltersValues(): void {
    this.publish(this.catalogue(), null);
  }

  restoreUserFilters(): void {
    this.publish(this.readStoredSet(), this.fastFilterId);
  }

  /**
   * The server's names for conditions on custom parameters also say how they compare. Its dates may have a time zone;
   * requests have none and mean the account's.
   */
  private withOwnKeysAndTimes(values: Record<string, unknown>): Record<string, unknown> {
    const zone = knownZone(this.settingsModel.getSetting('timezone'));
    const entries = Object.entries(values).map(([key, value]) => [
      key.replace(/^(parameters_.+)_eq(_any)?$/, '$1'),
      typeof value === 'string' && DATE_WITH_ZONE.test(value)
        ? toRequestDateTime(readInZone(value, zone))
        : value,
    ]);
    return Object.fromEntries(entries) as Record<string, unknown>;
  }

  private publishAndStore(filters: FilterValue[], fastFilterId: number | null): void {
    this.publish(filters, fastFilterId);
    this.dbSource.saveFilters({ ...this.presentedForRequestValue(), fastFilterId });
  }

  private publish(filters: FilterValue[], fastFilterId: number | null): void {
    this.setOf = this.session.ended;
    this.fastFilterId = fastFilterId;
    this.set$.next(filters);
  }

  /** When the account's parameters come or change, so do the filters. */
  private followParameters(): void {
    if (this.setOf.aborted) return this.restoreUserFilters();
    this.publish(this.inCatalogue(this.filters()), this.fastFilterId);
  }

  private inCatalogue(filters: readonly FilterValue[]): FilterValue[] {
    const { values, invertedKeys } = this.format.presentedForRequestValue(filters);
    return this.parse(values, invertedKeys);
  }

  private readStoredSet(): FilterValue[] {
    const stored = this.dbSource.getFilters();
    this.fastFilterId = stored?.fastFilterId ?? null;
    return stored ? this.parse(stored.values, stored.invertedKeys) : this.catalogue();
  }

  private parse(values: Record<string, unknown>, invertedKeys?: string[]): FilterValue[] {
    const keepsParameters = !this.settingsModel.getSetting('issue_parameters');
    return this.format.parseFromRequestFormat(values, this.catalogue(), invertedKeys, { keepsParameters });
  }

  private catalogue(): FilterValue[] {
    const parameters = this.settingsModel.getSetting('issue_parameters');
    return [...this.filtersValueObject.values, ...this.customParameterFilters.build(parameters)];
  }
}
