import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { PinFilesFormComponent } from '@app/components/pin-files-form/pin-files-form.component';
import { keepFormAboveKeyboard } from '@app/core/ui/form-above-keyboard';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import type { ActivitySource } from '@app/models/activity-source';
import type { CheckListItem, CheckListResult } from '@app/models/check-list-item';
import type { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibScannerButtonComponent } from '@kit/fields/lib-scanner-button.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { KeyboardService } from '@kit/services/keyboard.service';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CheckListItemParameterNamePipe } from './check-list-item-parameter-name.pipe';
import { CheckListItemParametersValidator } from './check-list-item-parameters-validator';
import {
  CheckListItemParametersViewModel,
  type TextParameterKey,
} from './check-list-item-parameters.view-model';
import { completionOption } from './completion-option';

/**
 * The form for the values of a point. Closes with the check for the queue, or without a result when the agent goes
 * back.
 */
@Component({
  selector: 'app-edit-check-list-item-parameters-modal',
  imports: [
    CheckListItemParameterNamePipe,
    FormFrameComponent,
    LibInputFieldComponent,
    LibScannerButtonComponent,
    LibSimpleButtonComponent,
    PinFilesFormComponent,
    TranslatePipe,
  ],
  providers: [AsyncUploadQueue, CheckListItemParametersValidator, CheckListItemParametersViewModel],
  templateUrl: './edit-check-list-item-parameters-modal.component.html',
  styleUrl: './completion-buttons.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditCheckListItemParametersModalComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly formFiles = inject(FormFilesService);
  private readonly keyboardService = inject(KeyboardService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly ownModal = injectOwnModal();
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly validator = inject(CheckListItemParametersValidator);
  protected readonly vm = inject(CheckListItemParametersViewModel);

  readonly initialItemState = input.required<CheckListItem>();
  readonly issueTitle = input('');
  readonly activitySource = input.required<ActivitySource>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly errors = this.validator.errors;
  /** The loaded point, which may be newer than that of the list. */
  protected readonly point = computed(() => this.vm.item() ?? this.initialItemState());
  protected readonly successOption = computed(() => completionOption(this.point(), 'success'));
  protected readonly failedOption = computed(() => completionOption(this.point(), 'failed'));
  private readonly stringField = viewChild<LibInputFieldComponent>('stringField');
  protected readonly entered = () => [this.vm.item(), this.vm.queue.items.map(({ hash }) => hash)];
  protected readonly send = () => this.check('success');
  protected readonly sendFailure = () => this.check('failed');

  constructor() {
    void this.keyboardService.setAccessBarVisibility(true);
    keepFormAboveKeyboard();
    this.vm.queue.update.pipe(takeUntilDestroyed()).subscribe(() => this.validateFiles());
    this.destroyRef.onDestroy(() => {
      void this.keyboardService.setAccessBarVisibility(false);
      this.dropFiles();
    });
  }

  ngOnInit(): void {
    void this.loaderProvider.during(() => this.load());
  }

  protected textValueChanged(value: string): void {
    this.changeValue('text_parameter', value);
  }

  protected stringValueChanged(value: string): void {
    this.changeValue('string_parameter', value);
  }

  protected quantityValueChanged(value: string): void {
    this.changeValue('quantity_parameter', value);
  }

  /** The agent may have to complete the scanned text. */
  protected async takeScanned(text: string): Promise<void> {
    this.stringValueChanged(text);
    this.stringField()?.onFieldClick();
    await this.keyboardService.show();
  }

  private async check(result: CheckListResult): Promise<ChecklistItemCheckAsyncAction | undefined> {
    const item = this.vm.item();
    if (!item || !this.validator.validateParameters(item, this.vm.queue)) return undefined;
    try {
      return await this.vm.prepareAsyncAction({
        issueTitle: this.issueTitle(),
        activitySource: this.activitySource(),
        completionOptionId: completionOption(this.point(), result)?.id ?? null,
      });
    } catch (error) {
      console.warn('The files of a check could not be copied', error);
      const message = this.translate.instant('modals.status-form.files-not-copied') as string;
      await this.toastsService.showErrorToast({ message });
      return undefined;
    }
  }

  /**
   * Closes when somebody else has checked the point, since the server would refuse the values. The list shows who it
   * was.
   */
  private async load(): Promise<void> {
    await this.vm.loadItem(this.initialItemState());
    if (this.vm.item()?.checked) this.ownModal.dismiss();
  }

  private changeValue(key: TextParameterKey, value: string): void {
    this.vm.changeValue(key, value);
    this.validator.validateParameters(this.vm.item()!, this.vm.queue);
  }

  private validateFiles(): void {
    const item = this.vm.item();
    if (item) this.validator.filesParameterValid(item, this.vm.queue);
  }

  /** The queued check has copies of its files, so these are no longer needed. */
  private dropFiles(): void {
    const files = this.vm.queue.items.map(({ attachment }) => attachment.fileInfo);
    this.formFiles.drop(files.filter(({ id }) => !id));
    this.vm.queue.reset();
  }
}
