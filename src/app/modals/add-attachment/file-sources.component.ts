import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { CameraAddOutline28IconComponent } from '@kit/icons/camera-add-outline-28-icon.component';
import { DocumentAddOutline24IconComponent } from '@kit/icons/document-add-outline-24-icon.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { FormFilesService } from './form-files.service';

/** Buttons that add files to a form, from the camera or from the phone. */
@Component({
  selector: 'app-file-sources',
  imports: [CameraAddOutline28IconComponent, DocumentAddOutline24IconComponent],
  template: `
    @if (isIos) {
      <label class="source" for="file-capture">
        <input
          id="file-capture"
          type="file"
          accept="image/*,video/*"
          capture="environment"
          (change)="takePhotoIos($event)"
        />
        <camera-add-outline-28-icon [width]="iconSize()" [height]="iconSize()" />
        {{ takePhotoText() }}
      </label>
    } @else {
      <button type="button" class="source" data-testid="take-photo" (click)="takePhotoAndroid()">
        <camera-add-outline-28-icon [width]="iconSize()" [height]="iconSize()" />
        {{ takePhotoText() }}
      </button>
    }
    @if (canChooseFromPhonePermission) {
      <button type="button" class="source" data-testid="choose-files" (click)="chooseFiles()">
        <document-add-outline-24-icon [width]="iconSize()" [height]="iconSize()" />
        {{ chooseText() }}
      </button>
    }
  `,
  styleUrl: './file-sources.component.css',
  host: { '[class.large]': 'iconSize() > 24' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileSourcesComponent {
  private readonly formFiles = inject(FormFilesService);
  private readonly destroyRef = inject(DestroyRef);

  readonly takePhotoText = input.required<string>();
  readonly chooseText = input.required<string>();
  readonly iconSize = input(24);
  /** The number is written on the photos that are taken here. */
  readonly issueSequentialId = input<number>();

  /** Emitted even when no file was added. The files now belong to the form. */
  readonly added = output<FileInfo[]>();

  protected readonly isIos = inject(PlatformDefinitionService).isIos();
  protected readonly canChooseFromPhonePermission =
    inject(CurrentUserProvider).user?.can_attach_files_from_mobile_storage === true;

  protected async takePhotoAndroid(): Promise<void> {
    this.handOver(await this.formFiles.takePhotoAndroid(this.issueSequentialId()));
  }

  protected async takePhotoIos({ target }: Event): Promise<void> {
    const input = target as HTMLInputElement;
    this.handOver(await this.formFiles.takePhotoIos(input, this.issueSequentialId()));
  }

  protected async chooseFiles(): Promise<void> {
    this.handOver(await this.formFiles.chooseFiles());
  }

  /** The form may have closed while the camera or file chooser was open. */
  private handOver(files: FileInfo[]): void {
    if (this.destroyRef.destroyed) this.formFiles.drop(files);
    else this.added.emit(files);
  }
}
