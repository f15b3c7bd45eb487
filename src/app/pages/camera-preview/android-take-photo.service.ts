import { inject, Injectable } from '@angular/core';
import { CapturesService } from '@app/services/files/captures.service';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { joinFileUri } from '@app/services/shared/files';
import { DeviceFileChooser } from '@device/file-chooser/device-file-chooser';
import { DeviceFiles } from '@device/files/device-files';
import type { CameraCaptureResult } from './camera-capture-result';

@Injectable({ providedIn: 'root' })
export class AndroidTakePhotoService {
  private readonly fileChooser = inject(DeviceFileChooser);
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly filesManagerService = inject(FilesManagerService);
  private readonly capturesService = inject(CapturesService);

  /** Nothing when the agent left without a capture. One that is answered belongs to the caller. */
  async takePhoto(): Promise<CameraCaptureResult | undefined> {
    const [picked] = await this.fileChooser.choose({ multiple: false, accept: 'image/*', capture: true });
    if (!picked) return undefined;
    const data = typeof picked === 'string' ? await this.deviceFiles.read(picked) : picked;
    const fileName = `photo_${Date.now()}.jpg`;
    await this.filesManagerService.save(fileName, data);
    const uri = joinFileUri(this.filesManagerService.filesDirectoryUri, fileName);
    this.capturesService.add(uri);
    return { uri, photoQuality: null };
  }
}
