import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { CustomCheckboxComponent } from '@kit/fields/custom-checkbox.component';
import { SettingsModel } from '@app/core/settings/settings.model';
import { FileSourcesComponent } from '@app/modals/add-attachment/file-sources.component';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import { FaFileIconPipe } from '@app/pipes/fa-file-icon.pipe';
import { AttachmentOpener } from '@app/services/files/attachment-opener';
import type { AttachmentUpload, FileInfo } from '@kit/attachments/attachment-upload';
import { LibAutosizableTextareaComponent } from '@kit/fields/lib-autosizable-textarea.component';
import { Cancel16IconComponent } from '@kit/icons/cancel-16-icon.component';
import { HumanFileSizePipe } from '@kit/pipes/human-file-size.pipe';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslatePipe } from '@ngx-translate/core';

/** Adds files with one common description. Closes with the attachments to upload, or without a result. */
@Component({
  selector: 'page-attachment',
  imports: [
    Cancel16IconComponent,
    CustomCheckboxComponent,
    FaFileIconPipe,
    FileSourcesComponent,
    FormFrameComponent,
    HumanFileSizePipe,
    LibAutosizableTextareaComponent,
    LibIconButtonComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './attachment.page.html',
  styleUrl: './attachment.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AttachmentPage {
  private readonly formFiles = inject(FormFilesService);
  private readonly attachmentOpener = inject(AttachmentOpener);
  private readonly settingsModel = inject(SettingsModel);

  /** Uploads the files and returns whether that worked. Without it the caller gets the files. */
  readonly send = input<(attachments: AttachmentUpload[]) => Promise<boolean>>();

  protected readonly isIos = inject(PlatformDefinitionService).isIos();
  protected readonly maxFileSizeMB = this.settingsModel.getMaxFileSizeInMB();

  protected readonly files = signal<readonly FileInfo[]>([]);
  protected readonly description = signal('');
  protected readonly isPublic = signal(
    this.settingsModel.getSetting('default_attachment_publicity') === true,
  );

  /** Errors are shown only after the first attempt to send. */
  private readonly isValidated = signal(false);
  protected readonly emptyFileErrorShow = computed(() => this.isValidated() && !this.files().length);
  protected readonly isInvalid = computed(
    () => this.emptyFileErrorShow() || this.files().some(({ isTooBig }) => isTooBig),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.formFiles.drop(this.files()));
  }

  protected add(files: FileInfo[]): void {
    this.files.update((others) => [...others, ...files]);
    this.isValidated.set(true);
  }

  protected remove(file: FileInfo): void {
    this.formFiles.drop([file]);
    this.files.update((files) => files.filter((other) => other !== file));
    this.isValidated.set(true);
  }

  protected async openFile({ localURL, type }: FileInfo): Promise<void> {
    if (this.isIos || !localURL) return;
    await this.attachmentOpener.openFileFromSystemHandler({ attachment_content_type: type })(localURL);
  }

  protected readonly entered = () => [this.files().map(({ name }) => name), this.description()];

  protected readonly submit = async () => {
    this.isValidated.set(true);
    if (this.isInvalid()) return undefined;
    const attachments = this.files().map((fileInfo): AttachmentUpload => ({
      fileInfo,
      description: this.description(),
      is_public: this.isPublic(),
    }));
    const send = this.send();
    if (!send) this.files.set([]);
    else if (!(await send(attachments))) return undefined;
    return attachments;
  };
}
