import { inject, Injectable } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import { CapturesService } from '@app/services/files/captures.service';
import type { CameraCaptureResult } from './camera-capture-result';

/** Opens the app's own camera, for phones whose camera app offers no video or quality. */
@Injectable({ providedIn: 'root' })
export class AndroidTakePhotoService {
  private readonly modalPages = inject(ModalPages);
  private readonly capturesService = inject(CapturesService);

  /** Returns nothing when the agent left without a photo or video. The file then belongs to the caller. */
  async takePhoto(): Promise<CameraCaptureResult | undefined> {
    const { AndroidCameraPreviewPage } = await import('./android-camera-preview.page');
    const options = { cssClass: 'fullscreen-camera-modal' };
    const capture = await this.modalPages.open<CameraCaptureResult>(AndroidCameraPreviewPage, {}, options);
    if (capture) this.capturesService.add(capture.uri);
    return capture;
  }
}
