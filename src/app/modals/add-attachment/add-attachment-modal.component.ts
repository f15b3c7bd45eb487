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
import { SettingsModel } from '@app/core/settings/settings.model';
import { PhotoSliderModalService } from '@app/services/files/photo-slider-modal.service';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { LibFileWidgetComponent } from '@kit/attachments/lib-file-widget.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FileSourcesComponent } from './file-sources.component';
import { FormFilesService } from './form-files.service';

/** Collects files for a form. Closes with the list of files, or with nothing when the agent goes back. */
@Component({
  selector: 'app-add-attachment-modal',
  imports: [
    DeleteOutline24IconComponent,
    FileSourcesComponent,
    FormFrameComponent,
    LibAlertComponent,
    LibAlertOptionButtonComponent,
    LibBadgeComponent,
    LibFileWidgetComponent,
    LibIconButtonComponent,
    LibSimpleButtonComponent,
    SanitizerPipe,
    TranslatePipe,
  ],
  templateUrl: './add-attachment-modal.component.html',
  styleUrl: './add-attachment-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddAttachmentModalComponent {
  private readonly formFiles = inject(FormFilesService);
  private readonly photoSlider = inject(PhotoSliderModalService);

  /** The number is written on the photos that are taken here. */
  readonly issueSequentialId = input<number>();

  protected readonly maxFileSize = inject(SettingsModel).getMaxFileSizeInMB();

  private readonly gathered = signal<readonly FileInfo[]>([]);
  /** Files that can't be sent come first. */
  protected readonly files = computed(() => [
    ...this.gathered().filter(({ isTooBig }) => isTooBig),
    ...this.gathered().filter(({ isTooBig }) => !isTooBig),
  ]);
  protected readonly invalidFile = signal<FileInfo | undefined>(undefined);
  protected readonly isErrorAlertOpen = signal(false);
  /** They stay in sight until the modal has gone, but belong to the form. */
  private areHandedOver = false;

  constructor() {
    // Also when the phone's own back button or a swipe closes the modal.
    inject(DestroyRef).onDestroy(() => this.drop(this.gathered()));
  }

  protected add(files: FileInfo[]): void {
    this.gathered.update((others) => [...others, ...files]);
  }

  protected readonly names = () => this.files().map(({ name }) => name);

  protected readonly send = () => {
    const files = this.files();
    const tooBig = files.find(({ isTooBig }) => isTooBig);
    if (tooBig) {
      this.invalidFile.set(tooBig);
      this.isErrorAlertOpen.set(true);
      return undefined;
    }
    this.areHandedOver = true;
    return files;
  };

  protected async openSlider(index: number): Promise<void> {
    const files = this.files().map(({ type, previewUrl }, id) => ({ id, type, previewUrl }));
    await this.photoSlider.open(files, index);
  }

  protected deleteFile(file: FileInfo | undefined, event?: Event): void {
    event?.stopPropagation();
    if (this.isErrorAlertOpen() || file === this.invalidFile()) this.dismissError();
    if (!file) return;
    this.drop([file]);
    this.gathered.update((files) => files.filter((other) => other !== file));
  }

  protected dismissError(): void {
    this.isErrorAlertOpen.set(false);
  }

  protected clearFiles(): void {
    this.drop(this.gathered());
    this.gathered.set([]);
  }

  private drop(files: readonly FileInfo[]): void {
    if (!this.areHandedOver) this.formFiles.drop(files);
  }
}
