import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import { NetworkService } from '@app/core/network/network.service';
import { keepFormAboveKeyboard } from '@app/core/ui/form-above-keyboard';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { ToastsService } from '@app/core/ui/toasts.service';
import type { Issue } from '@app/models/issue';
import { PhotoSliderModalService } from '@app/services/files/photo-slider-modal.service';
import { LibFileWidgetComponent } from '@kit/attachments/lib-file-widget.component';
import { LibCheckboxComponent } from '@kit/fields/lib-checkbox.component';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { CheckboxAllChecked24IconComponent } from '@kit/icons/checkbox-all-checked-24-icon.component';
import { CheckboxAllIndeterminate24IconComponent } from '@kit/icons/checkbox-all-indeterminate-24-icon.component';
import { CheckboxAllUnchecked24IconComponent } from '@kit/icons/checkbox-all-unchecked-24-icon.component';
import { CheckboxCheckedIconComponent } from '@kit/icons/checkbox-checked-icon.component';
import { CheckboxEmptyIconComponent } from '@kit/icons/checkbox-empty-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AttachmentLinkPreloadService } from '../description-slide/attachment-link-preload.service';
import { PresentPartnerNamePipe } from '../present-partner-name.pipe';
import { SelectPartnerModalComponent } from './select-partner-modal.component';
import { TransferToPartnerValidator } from './transfer-to-partner.validator';
import { TransferToPartnerViewModel } from './transfer-to-partner.view-model';

/** The form for handing a ticket to a partner. It stays open until the partner has the ticket. */
@Component({
  selector: 'app-transfer-to-partner-modal',
  imports: [
    FormFrameComponent,
    CheckboxCheckedIconComponent,
    CheckboxEmptyIconComponent,
    InfoCircleIconComponent,
    LibBadgeComponent,
    LibCheckboxComponent,
    LibFileWidgetComponent,
    LibIconButtonComponent,
    LibIconHostComponent,
    LibInputFieldComponent,
    LibRequiredFieldHintComponent,
    LibSelectFieldComponent,
    PresentPartnerNamePipe,
    SelectPartnerModalComponent,
    InfoSheetComponent,
    TranslatePipe,
  ],
  providers: [AttachmentLinkPreloadService, TransferToPartnerValidator, TransferToPartnerViewModel],
  templateUrl: './transfer-to-partner-modal.component.html',
  styleUrl: './transfer-to-partner-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransferToPartnerModalComponent implements OnInit {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly ownModal = injectOwnModal();
  private readonly photoSlider = inject(PhotoSliderModalService);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  protected readonly validator = inject(TransferToPartnerValidator);
  protected readonly vm = inject(TransferToPartnerViewModel);

  readonly issue = input.required<Issue>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly isSelectPartnerModalOpen = signal(false);
  protected readonly isTransferToPartnerLimitationsModalOpen = signal(false);
  /** The text for screen readers. */
  protected readonly choiceOfFiles = computed(() => {
    if (!this.vm.selectedAttachmentIds().length) return 'false';
    return this.vm.isSelectedAll() ? 'true' : 'mixed';
  });
  protected readonly choiceIcon = computed(() => CHOICE_ICONS[this.choiceOfFiles()]);

  constructor() {
    keepFormAboveKeyboard();
  }

  ngOnInit(): void {
    void this.load();
  }

  protected handleSelectPartner(id: number | undefined): void {
    this.isSelectPartnerModalOpen.set(false);
    if (id !== undefined) this.vm.selectPartner(id);
  }

  protected changeTitle(title: string): void {
    this.vm.title.set(title);
    this.validator.isTitleValid(title);
  }

  protected toggleAllAttachments(): void {
    if (this.choiceOfFiles() !== 'false') this.vm.unselectAllAttachments();
    else if (!this.vm.selectAllAttachments()) this.showAttachmentsLimitInfoToast();
  }

  protected handleCheckAttachment(id: number): void {
    if (!this.vm.toggleAttachment(id)) this.showAttachmentsLimitInfoToast();
  }

  protected showPhotos(id: number): void {
    const files = this.vm
      .availableAttachments()
      .map((file) => ({ id: file.id, type: file.contentType, previewUrl: file.previewUrl }));
    void this.photoSlider.open(files, id);
  }

  protected readonly entered = () => [
    this.vm.selectedPartner(),
    this.vm.title(),
    this.vm.description(),
    this.vm.selectedAttachmentIds(),
  ];

  protected readonly send = async () => {
    const partner = this.vm.selectedPartner();
    if (!this.validator.isFieldsValid(partner, this.vm.title())) return undefined;
    if (!partner || !this.networkService.hasConnection(true)) return undefined;
    const outcome = await this.vm.sendIssueToPartner(partner);
    if (outcome.kind !== 'done') return undefined;
    void this.toastsService.showActionCompleteToast({ message: this.text('success-toast') });
    return true;
  };

  private async load(): Promise<void> {
    const isLoaded = await this.loaderProvider.during(() => this.vm.init(this.issue()));
    if (!isLoaded) this.ownModal.dismiss();
  }

  private showAttachmentsLimitInfoToast(): void {
    const message = this.text('files-limit-toast', { limit: this.validator.MAX_ATTACHMENTS_COUNT });
    void this.toastsService.showActionCompleteToast({ message });
  }

  private text(name: string, values?: object): string {
    return this.translate.instant(`modals.transfer-to-partner.${name}`, values) as string;
  }
}

const CHOICE_ICONS = {
  false: CheckboxAllUnchecked24IconComponent,
  mixed: CheckboxAllIndeterminate24IconComponent,
  true: CheckboxAllChecked24IconComponent,
};
