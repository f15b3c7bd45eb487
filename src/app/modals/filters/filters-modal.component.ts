import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { CustomParameterFiltersBuilder } from '@app/core/filters/custom-parameter-filters.builder';
import type { FilterValue } from '@app/core/filters/filter-value';
import { SettingsModel } from '@app/core/settings/settings.model';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { Favorite24IconComponent } from '@kit/icons/favorite-24-icon.component';
import { FavoriteOutlineIconComponent } from '@kit/icons/favorite-outline-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FilterRowComponent } from './filter-row.component';
import { FilterValuePicker } from './filter-value.picker';
import { FiltersModalViewModel } from './filters-modal.view-model';
import { ResetFilterValueToastService } from './reset-filter-value-toast.service';

export interface EditedFilters {
  /** "clear" means that the caller shall reset the filters. */
  role: 'apply' | 'clear';
  /** Copies of all filters, also of those without a row. */
  filters: FilterValue[];
}

/**
 * Edits copies of the ticket filters. Closes with the copies and what to do with them, or without a result when the
 * agent went back.
 */
@Component({
  selector: 'filters-modal',
  imports: [
    FilterRowComponent,
    FormFrameComponent,
    InfoCircleIconComponent,
    LibAlertComponent,
    LibHeaderButtonComponent,
    LibSimpleButtonComponent,
    LongPressDirective,
    TranslatePipe,
  ],
  providers: [FiltersModalViewModel],
  templateUrl: './filters-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FiltersModal implements OnInit {
  private readonly actionsPopover = inject(ActionsPopoverController);
  private readonly filterValuePicker = inject(FilterValuePicker);
  private readonly resetFilterValueToast = inject(ResetFilterValueToastService);
  private readonly translate = inject(TranslateService);
  protected readonly ownModal = injectOwnModal();
  protected readonly vm = inject(FiltersModalViewModel);

  readonly filters = input<readonly FilterValue[]>([]);
  readonly withFavoriteFilters = input(false);

  protected readonly isInfoAlertOpened = signal(false);
  private readonly customParameterNames = inject(CustomParameterFiltersBuilder).displayNames(
    inject(SettingsModel).getSetting('issue_parameters'),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.resetFilterValueToast.hide());
  }

  ngOnInit(): void {
    this.vm.init(this.filters(), this.withFavoriteFilters());
  }

  protected nameOf({ key }: FilterValue): string {
    return this.customParameterNames[key] ?? this.text(`pages.filters.filters-list.${key}`);
  }

  protected async edit(filter: FilterValue): Promise<void> {
    const value = await this.filterValuePicker.choose(filter, this.nameOf(filter));
    if (value !== undefined) this.vm.updateFilterValue(filter.key, value);
  }

  protected clear(filter: FilterValue): void {
    const emptied = filter.clone();
    emptied.clear();
    this.vm.updateFilterValue(filter.key, emptied.value);
    const onCancel = () => this.vm.updateFilterValue(filter.key, filter.value);
    void this.resetFilterValueToast.showResetValueToast({ onCancel });
  }

  protected offerFavorite(event: Event, filter: FilterValue): void {
    if (!this.withFavoriteFilters()) return;
    const handler = () => this.vm.toggleFavorite(filter);
    const action: PopoverAction = this.vm.isFavorite(filter)
      ? {
          title: this.text('modals.filters.remove-from-favorites'),
          icon: FavoriteOutlineIconComponent,
          type: 'critic',
          handler,
        }
      : { title: this.text('modals.filters.add-to-favorites'), icon: Favorite24IconComponent, handler };
    void this.actionsPopover.open(event, [action]);
  }

  protected readonly apply = () => this.answer('apply');
  protected readonly reset = () => this.answer('clear');

  private answer(role: EditedFilters['role']): EditedFilters {
    return { role, filters: [...this.vm.filters()] };
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
