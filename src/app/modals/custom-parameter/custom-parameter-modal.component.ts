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
import { VoidValueAlert } from './void-value-alert';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibScannerButtonComponent } from '@kit/fields/lib-scanner-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { answeredValue, editedValue, type EditedValue } from './edited-value';

const SELECT_PARAMETER_CODES = ['ftselect', 'ftmultiselect'];

/** Edits a parameter that is a text, a choice among its own options, or yes or no. */
@Component({
  selector: 'page-modal-custom-parameter',
  imports: [
    AssociationRowComponent,
    EmptyNoticeComponent,
    FormFrameComponent,
    LibInputFieldComponent,
    LibScannerButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './custom-parameter-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomParameterModalComponent implements OnInit {
  private readonly customParamsService = inject(CustomParamsService);
  private readonly voidValueAlert = inject(VoidValueAlert);
  private readonly notSpecified = inject(TranslateService).instant(
    'defaults.not-mentioned-brackets',
  ) as string;

  readonly selectedParameter = input.required<CustomParameter>();

  protected readonly fieldType = computed(() => this.selectedParameter().field_type);
  protected readonly isSearchBarShown = computed(() => SELECT_PARAMETER_CODES.includes(this.fieldType()));
  protected readonly needFooter = computed(() => !['ftselect', 'ftcheckbox'].includes(this.fieldType()));

  protected readonly value = linkedSignal(() => editedValue(this.selectedParameter(), this.notSpecified));
  protected readonly text = computed(() => this.value() as string | null | undefined);
  protected readonly searchText = signal('');
  protected readonly filteredSelectCollection = computed(() => {
    const searched = this.searchText().toLowerCase();
    return this.options.filter((option) => option.toLowerCase().includes(searched));
  });

  ngOnInit(): void {
    if (this.fieldType() === 'ftselect') this.addEmptyFieldToSelectList();
  }

  protected isChosen(option: string): boolean {
    const value = this.value();
    return Array.isArray(value) ? value.includes(option) : value === option;
  }

  protected chooseOption(option: string): void {
    const chosen = this.value();
    if (!Array.isArray(chosen)) this.value.set(option);
    else if (chosen.includes(option)) this.value.set(chosen.filter((other) => other !== option));
    else this.value.set([...chosen, option]);
  }

  protected readonly send = (): CustomParameterChange | undefined => {
    const value = answeredValue(this.selectedParameter(), this.value(), this.notSpecified);
    if (!this.cantBeEmpty(value)) return { [this.selectedParameter().code]: value };
    void this.voidValueAlert.show();
    return undefined;
  };

  private cantBeEmpty(value: EditedValue): boolean {
    if (!this.selectedParameter().required || typeof value === 'boolean') return false;
    if (this.fieldType() === 'fttext')
      return this.customParamsService.fttextParameterIsEmpty(value as string);
    return !value?.length;
  }

  /** Added to the caller's own record, so it may be there already. */
  private addEmptyFieldToSelectList(): void {
    if (!this.options.includes(this.notSpecified)) this.options.unshift(this.notSpecified);
  }

  private get options(): string[] {
    return (this.selectedParameter().field_type_values ??= []) as string[];
  }
}
