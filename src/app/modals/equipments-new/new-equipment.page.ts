import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type { DirectoryParameterChange } from '@app/components/custom-parameters/directory-parameter-change';
import { InheritanceInfoComponent } from '@app/components/inheritance-info/inheritance-info.component';
import { InputWithScannerComponent } from '@app/components/input-with-scanner/input-with-scanner.component';
import { AgreementNamePresenterComponent } from '@app/components/name-presenters/agreement-name-presenter.component';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { EquipmentFormsRepository } from '@app/data/repositories/equipment-forms.repository';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';
import { EquipmentClassPicker } from '@app/modals/equipment-classes/equipment-class.picker';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { EquipmentPlace } from '@app/models/equipment';
import type { CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { agreementOptions } from './agreement-options';
import { NewEquipmentErrors } from './new-equipment-errors';
import { type ChosenAgreement, companyOf, NewEquipmentFormModel } from './new-equipment-form.model';

const NUMBERS = [
  { field: 'inventoryNumber', title: 'pages.new-equipment.inventory-number' },
  { field: 'serialNumber', title: 'pages.new-equipment.serial-number' },
] as const;

/** The form for new equipment. Closes with the created item, or without a result when the agent went back. */
@Component({
  selector: 'page-new-equipment',
  imports: [
    FormFrameComponent,
    AgreementNamePresenterComponent,
    CustomParametersListComponent,
    InheritanceInfoComponent,
    InputWithScannerComponent,
    LibFieldErrorComponent,
    LibRequiredFieldHintComponent,
    LibSelectFieldComponent,
    TranslatePipe,
  ],
  providers: [FormParameters, NewEquipmentErrors, NewEquipmentFormModel],
  templateUrl: './new-equipment.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewEquipmentPage implements OnInit {
  private readonly classPicker = inject(EquipmentClassPicker);
  private readonly equipmentsRepository = inject(EquipmentsRepository);
  private readonly formsRepository = inject(EquipmentFormsRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);
  protected readonly errors = inject(NewEquipmentErrors);
  protected readonly form = inject(NewEquipmentFormModel);
  protected readonly parameters = inject(FormParameters);

  /** The numbers of the company and service aim that people see. */
  readonly companyId = input<number>();
  readonly maintenanceEntityId = input<number>();

  protected readonly NUMBERS = NUMBERS;
  protected readonly REQUIRED = [Asterisk8IconComponent];
  protected readonly classNames = computed(() => {
    const { equipmentKind, equipmentManufacturer, equipmentModel } = this.form.classes();
    const names = [equipmentKind, equipmentManufacturer, equipmentModel].map((level) => level?.name);
    return names.filter(Boolean).join(' \\ ');
  });
  protected readonly entered = () => this.form.serializeForm();

  ngOnInit(): void {
    void this.loaderProvider.during(() => this.initForm());
  }

  protected async changeKindManufacturerModel(): Promise<void> {
    const chosen = await this.classPicker.choose(this.form.classes());
    if (!chosen) return;
    this.form.classes.set(chosen);
    this.errors.setError('typeManufacturerModel');
    await this.loaderProvider.during(() => this.setCustomParameters());
  }

  protected changeNumber(field: 'inventoryNumber' | 'serialNumber', text: string): void {
    this.form[field].set(text);
    this.errors.setError(field);
  }

  protected async changeNestedIn(): Promise<void> {
    const place = await this.pickers.chooseFromTree({
      selected: this.form.selectedInheritedData(),
      loadCollection: (params) => this.formsRepository.getPlaces(params),
    });
    if (!place) return;
    await this.loaderProvider.during(() => this.resolveSelectedAgreements(place));
    this.form.selectedInheritedData.set(place);
    this.errors.setError('selectedInheritedData');
    this.errors.isPlaceChosen.set(true);
  }

  protected async changeAgreement(): Promise<void> {
    const agreements = await this.pickers.chooseEntries<ChosenAgreement>({
      ...agreementOptions(this.form.selectedCompanyId()),
      title: this.translate.instant('defaults.search') as string,
      selectedItems: this.form.agreements(),
    });
    if (agreements) this.setAgreements(agreements);
  }

  protected setAgreements(agreements: readonly ChosenAgreement[]): void {
    this.form.agreements.set(agreements);
    this.errors.setError('agreementIds');
  }

  protected changeCustomParameters(change: CustomParameterChange): void {
    const [[code, value]] = Object.entries(change);
    this.parameters.change(code, { value });
    this.errors.clearParameterError(code);
  }

  protected changeDirectoryParameter({ code, value, valueNames }: DirectoryParameterChange): void {
    this.parameters.change(code, { value, value_names: valueNames });
    this.errors.clearParameterError(code);
  }

  protected readonly send = async () => {
    const { classes, selectedInheritedData } = this.form;
    if (!this.errors.validate({ kind: !!classes().equipmentKind, place: !!selectedInheritedData() })) {
      return undefined;
    }
    return this.errors.recordOf(await this.equipmentsRepository.createEquipment(this.form.serializeForm()));
  };

  /** If the server doesn't answer, the agent can still fill the form in. */
  private async initForm(): Promise<void> {
    const beginnings = await this.formsRepository.getBeginnings(this.companyId(), this.maintenanceEntityId());
    if (!beginnings) return;
    this.errors.canUpdateAgreements.set(beginnings.can_update_agreements);
    this.form.selectedInheritedData.set(beginnings.selected_inherited_data ?? undefined);
    this.form.setParameters(beginnings.custom_parameters);
    this.errors.isPlaceChosen.set(!!this.form.selectedCompanyId());
  }

  private async setCustomParameters(): Promise<void> {
    const kind = this.form.classes().equipmentKind;
    const definitions = kind ? await this.formsRepository.getParameters(kind.id) : [];
    if (definitions) this.form.setParameters(definitions);
  }

  /** The chosen contracts may not belong to another client. */
  private async resolveSelectedAgreements(place: EquipmentPlace): Promise<void> {
    const company = companyOf(place);
    if (company === this.form.selectedCompanyId()) return;
    const allowed = await this.formsRepository.getAllowedAgreements(company);
    const chosen = this.form.agreements();
    const left = chosen.filter(({ id }) => allowed?.includes(Number(id)));
    if (left.length === chosen.length) return;
    this.form.agreements.set(left);
    const reason = this.translate.instant('pages.new-equipment.unpermitted-agreements-error') as string;
    this.errors.setError('agreementIds', reason);
  }
}
