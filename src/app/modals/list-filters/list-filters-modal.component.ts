import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
} from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { CustomParametersFiltersDataBuilder } from '@app/core/filters/custom-parameters-filters-data.builder';
import { FilterParamsService } from '@app/core/filters/filter-params.service';
import type {
  CustomParameterFilterDefinition,
  FilterData,
  FilterFormValues,
  FilterValues,
} from '@app/models/filter-data';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FiltersListComponent } from './filters-list.component';

export interface ListFiltersInputs {
  /** The filters that the app itself knows. */
  staticFiltersData: readonly FilterData[];
  /** The present values. */
  filters?: Partial<FilterFormValues>;
  /** Loads the filters that the account has defined; nothing when the server gave no answer. */
  loadDefinitions: () => Promise<readonly CustomParameterFilterDefinition[] | null | undefined>;
}

/**
 * Edits the filters of equipment or service aims. Closes with the values, or without a result when the agent went back.
 */
@Component({
  selector: 'app-list-filters-modal',
  imports: [FormFrameComponent, FiltersListComponent, IonSpinner, LibSimpleButtonComponent, TranslatePipe],
  template: `
    <app-form-frame
      [title]="'modals.filters.title' | translate"
      [action]="'button.apply' | translate"
      actionTestId="apply"
      [entered]="values"
      [send]="values"
    >
      <filters-list
        [filtersData]="filtersData()"
        [selectedCustomParamsFilters]="values().customParamsFilters"
        [selectedMainFilters]="values().mainFilters"
        (customParamsFilterChange)="change('customParamsFilters', $event)"
        (mainFilterChange)="change('mainFilters', $event)"
      />
      @if (isLoading()) {
        <ion-spinner
          [attr.aria-label]="'infinite-scroll.title' | translate"
          name="circular"
          data-testid="loading"
        />
      }
      <lib-simple-button
        otherButton
        class="outline"
        data-testid="clear"
        [class.disabled]="isEmpty()"
        (click)="clear()"
      >
        {{ 'button.clear' | translate }}
      </lib-simple-button>
    </app-form-frame>
  `,
  styles: `
    ion-spinner {
      align-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListFiltersModal implements OnInit {
  private readonly definitionsBuilder = inject(CustomParametersFiltersDataBuilder);
  private readonly filterParamsService = inject(FilterParamsService);

  readonly staticFiltersData = input.required<ListFiltersInputs['staticFiltersData']>();
  readonly filters = input<ListFiltersInputs['filters']>();
  readonly loadDefinitions = input.required<ListFiltersInputs['loadDefinitions']>();

  protected readonly isLoading = signal(true);
  protected readonly values = linkedSignal<FilterFormValues>(() => ({ ...NOTHING_SET, ...this.filters() }));
  protected readonly isEmpty = computed(() =>
    Object.values(this.values()).every((values: FilterValues) => !Object.keys(values).length),
  );
  private readonly definitions = signal<readonly FilterData[]>([]);
  /** Filters with a value come first. The order stays while the agent edits. */
  protected readonly filtersData = computed(() => {
    const used = Object.keys({ ...this.filters()?.mainFilters, ...this.filters()?.customParamsFilters });
    const rank = (entry: FilterData) => Number(!keysOf(entry).some((key) => used.includes(key)));
    return [...this.staticFiltersData(), ...this.definitions()].sort((a, b) => rank(a) - rank(b));
  });

  ngOnInit(): void {
    void this.prepareFiltersData();
  }

  protected change(part: keyof FilterFormValues, change: FilterValues): void {
    this.values.update((values) => ({
      ...values,
      [part]: this.filterParamsService.rejectEmptyFilters({ ...values[part], ...change }),
    }));
  }

  protected clear(): void {
    this.values.set(NOTHING_SET);
  }

  private async prepareFiltersData(): Promise<void> {
    const definitions = await this.loadDefinitions()().catch(() => undefined);
    this.definitions.set(this.definitionsBuilder.prepareFiltersData(definitions ?? []));
    this.isLoading.set(false);
  }
}

const NOTHING_SET: FilterFormValues = { mainFilters: {}, customParamsFilters: {} };

const keysOf = (entry: FilterData): string[] =>
  entry.filterType === 'date-time-interval' ? [entry.gtKey, entry.ltKey] : [entry.key];
