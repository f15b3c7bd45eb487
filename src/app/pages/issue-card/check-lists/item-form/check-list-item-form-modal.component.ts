import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { CustomCheckboxComponent } from '@kit/fields/custom-checkbox.component';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { CheckListItem, RequiredStatus } from '@app/models/check-list-item';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { LibScannerButtonComponent } from '@kit/fields/lib-scanner-button.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibTimeInputComponent, type TimeInputValue } from '@kit/fields/lib-time-input.component';
import { Asterisk24IconComponent } from '@kit/icons/asterisk-24-icon.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { CameraOutline24IconComponent } from '@kit/icons/camera-outline-24-icon.component';
import { ClockOutlineIconComponent } from '@kit/icons/clock-outline-icon.component';
import { ErrorSuccess24IconComponent } from '@kit/icons/error-success-24-icon.component';
import { Message24IconComponent } from '@kit/icons/message-24-icon.component';
import { RepeatOutline24IconComponent } from '@kit/icons/repeat-outline-24-icon.component';
import { ViewOutline16IconComponent } from '@kit/icons/view-outline-16-icon.component';
import { WriteOutline24IconComponent } from '@kit/icons/write-outline-24-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CheckListItemFormValidator } from './check-list-item-form-validator';
import { type CompletionStatus, PARAMETER_FIELDS } from './check-list-item-form-values';
import { CheckListItemFormViewModel } from './check-list-item-form.view-model';
import { ItemSettingComponent } from './item-setting.component';
import { RequiredStatusesPipe } from './required-statuses.pipe';

type StatusesField = 'requiredToStatuses' | 'requiredFromStatuses';

/** The form for a point. It closes when the server has saved the point, or when the agent goes back. */
@Component({
  selector: 'app-check-list-item-form-modal',
  imports: [
    FormFrameComponent,
    CustomCheckboxComponent,
    ItemSettingComponent,
    LibFieldErrorComponent,
    LibInputFieldComponent,
    LibRequiredFieldHintComponent,
    LibScannerButtonComponent,
    LibSelectFieldComponent,
    LibTimeInputComponent,
    RequiredStatusesPipe,
    TranslatePipe,
  ],
  providers: [CheckListItemFormValidator, CheckListItemFormViewModel],
  templateUrl: './check-list-item-form-modal.component.html',
  styleUrl: './check-list-item-form-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckListItemFormModalComponent implements OnInit {
  private readonly alertService = inject(AlertService);
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);
  protected readonly validator = inject(CheckListItemFormValidator);
  protected readonly vm = inject(CheckListItemFormViewModel);

  readonly issueSequentialId = input.required<number>();
  readonly checkListItemForUpdate = input<CheckListItem>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly REQUIRED_ICON = Asterisk24IconComponent;
  protected readonly CLIENT_ICON = ViewOutline16IconComponent;
  protected readonly TIME_ICON = ClockOutlineIconComponent;
  protected readonly COMPLETION_ICON = ErrorSuccess24IconComponent;
  protected readonly PARAMETER_FIELDS = PARAMETER_FIELDS;
  protected readonly PARAMETER_ICONS = {
    textParameter: Message24IconComponent,
    filesParameter: CameraOutline24IconComponent,
    stringParameter: WriteOutline24IconComponent,
    quantityParameter: RepeatOutline24IconComponent,
  };
  protected readonly STATUS_FIELDS: { key: StatusesField; title: string }[] = [
    { key: 'requiredToStatuses', title: 'modals.check-list-item-form.restricted-statuses.in' },
    { key: 'requiredFromStatuses', title: 'modals.check-list-item-form.restricted-statuses.out' },
  ];

  private availableStatuses = Promise.resolve<RequiredStatus[]>([]);

  ngOnInit(): void {
    void this.vm.setInitialValues(this.issueSequentialId(), this.checkListItemForUpdate());
    this.availableStatuses = this.checkListItemsRepository.getRequiredStatusesForCheckList();
  }

  protected changeName(name: string): void {
    this.validator.isNameValid(this.vm.change({ name }));
  }

  protected changeStatuses(key: StatusesField, statuses: RequiredStatus[]): void {
    this.validator.isRequiredStatusesValid(this.vm.change({ [key]: statuses }));
  }

  protected async chooseStatuses({ key, title }: { key: StatusesField; title: string }): Promise<void> {
    const left = this.openScreen.signal;
    const availableStatuses = await this.loaderProvider.during(() => this.availableStatuses);
    if (left.aborted) return;
    const chosen = this.vm.form()[key];
    const selected = chosen.map(({ id }) => id);
    // Chosen statuses come first, also those that the account no longer offers.
    const options = [...chosen, ...availableStatuses.filter(({ id }) => !selected.includes(id))];
    const ids = await this.pickers.chooseOptions({
      ...{ title: this.translate.instant(title) as string, options, selected },
      emptyText: 'modals.check-list-item-form.restricted-statuses.search.not-found',
      confirmText: 'button.apply',
    });
    if (ids)
      this.changeStatuses(
        key,
        ids.map((id) => options.find((status) => status.id === id)!),
      );
  }

  protected changeTime(time: TimeInputValue & { isEnabled: boolean }): void {
    this.validator.isExecutionTimeValid(this.vm.change({ plannedExecutionInHours: time }));
  }

  protected changeCompletion(changes: Partial<CompletionStatus>): void {
    this.vm.change({ completionStatus: { ...this.vm.form().completionStatus, ...changes } });
  }

  protected readonly send = async () => {
    if (!this.networkService.hasConnection(true)) return undefined;
    if (!this.validator.isFormValid(this.vm.form())) return undefined;
    const outcome = await this.vm.save(this.issueSequentialId(), this.checkListItemForUpdate());
    if (outcome?.kind === 'refused') await this.alertService.showDefaultError(outcome.reasons);
    return outcome?.kind === 'done' ? {} : undefined;
  };
}
