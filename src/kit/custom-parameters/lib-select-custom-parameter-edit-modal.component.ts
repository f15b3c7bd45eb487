import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibHeaderWithSearchComponent } from '../headers/lib-header-with-search.component';
import { CheckboxAllChecked24IconComponent } from '../icons/checkbox-all-checked-24-icon.component';
import { CheckboxAllIndeterminate24IconComponent } from '../icons/checkbox-all-indeterminate-24-icon.component';
import { CheckboxAllUnchecked24IconComponent } from '../icons/checkbox-all-unchecked-24-icon.component';
import { Search24IconComponent } from '../icons/search-24-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibSimpleButtonComponent } from '../rows/lib-simple-button.component';
import { SupportedFeaturesValueObjectToken, ToastsServiceToken, TranslateServiceToken } from '../tokens';
import type { CustomParameter, CustomParameterChange } from './custom-parameter';
import { LibSelectOptionComponent } from './lib-select-option.component';

const SEARCH_DEBOUNCE = 300;

/** Chooses among a parameter's own options. A single choice closes it at once. */
@Component({
  selector: 'lib-select-custom-parameter-edit-modal',
  imports: [
    CheckboxAllChecked24IconComponent,
    CheckboxAllIndeterminate24IconComponent,
    CheckboxAllUnchecked24IconComponent,
    IonContent,
    IonFooter,
    LibHeaderWithSearchComponent,
    LibSelectOptionComponent,
    LibSimpleButtonComponent,
    LibTranslatePipe,
    Search24IconComponent,
  ],
  templateUrl: './lib-select-custom-parameter-edit-modal.component.html',
  styleUrl: './lib-select-custom-parameter-edit-modal.component.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSelectCustomParameterEditModalComponent {
  private readonly modalController = inject(ModalController);
  private readonly toasts = inject(ToastsServiceToken);
  private readonly translate = inject(TranslateServiceToken);

  readonly selectedParameter = input.required<CustomParameter>();

  protected readonly SEARCH_DEBOUNCE = SEARCH_DEBOUNCE;
  protected readonly scannerEnabled = inject(SupportedFeaturesValueObjectToken).QR_SCANNER;

  private readonly options = computed(() => (this.selectedParameter().field_type_values ?? []) as string[]);
  private readonly searchString = signal('');
  /** In the order of choosing, in which they are also stored. */
  protected readonly selectedValues = linkedSignal(() =>
    offeredValues(this.selectedParameter().value, this.options()),
  );

  protected readonly isMonoselect = computed(() => this.selectedParameter().field_type === 'ftselect');
  protected readonly isAllChecked = computed(() => this.selectedValues().length === this.options().length);
  protected readonly isPartiallyChecked = computed(
    () => this.selectedValues().length > 0 && !this.isAllChecked(),
  );
  protected readonly visibleValues = computed(() => {
    const searched = this.searchString().toLowerCase();
    return this.options().filter((option) => option.toLowerCase().includes(searched));
  });

  protected onSearch(text: string): void {
    this.searchString.set(text);
  }

  protected async handleSelect(option: string): Promise<void> {
    if (this.isMonoselect()) return this.answer(option);
    this.selectedValues.update((values) =>
      values.includes(option) ? values.filter((value) => value !== option) : [...values, option],
    );
  }

  protected async clear(): Promise<void> {
    if (this.isMonoselect()) return this.answer(null);
    this.selectedValues.set([]);
  }

  /** Also chooses options that the search hides. */
  protected selectAll(): void {
    this.selectedValues.set(this.isAllChecked() ? [] : [...this.options()]);
  }

  protected async submitMultiselect(): Promise<void> {
    if (!this.selectedParameter().required || this.selectedValues().length > 0) {
      return this.answer(this.selectedValues());
    }
    const message = this.translate.instant('modals.custom-parameter.empty-parameter-restriction') as string;
    this.toasts.showErrorToast({ message });
  }

  protected async dismiss(answer?: CustomParameterChange): Promise<void> {
    await this.modalController.dismiss(answer);
  }

  private answer(value: string | string[] | null): Promise<void> {
    return this.dismiss({ [this.selectedParameter().code]: value });
  }
}

/** Leaves out stored values that are no longer options. */
function offeredValues(stored: unknown, options: string[]): string[] {
  return ([stored].flat() as string[]).filter((value) => options.includes(value));
}
