import { inject, Injectable } from '@angular/core';
import { CapturesService } from '@app/services/files/captures.service';
import { ModalController } from '@ionic/angular/modal-controller';
import type { CameraCaptureResult } from './camera-capture-result';

/** Opens the app's own camera, which stands in for the system's where that one has no film or quality to choose. */
@Injectable({ providedIn: 'root' })
export class AndroidTakePhotoService {
  private readonly modalController = inject(ModalController);
  private readonly capturesService = inject(CapturesService);

  /** Nothing when the agent left without a capture. One that is answered belongs to the caller. */
  async takePhoto(): Promise<CameraCaptureResult | undefined> {
    const { AndroidCameraPreviewPage } = await import('./android-camera-preview.page');
    const modal = await this.modalController.create({
      component: AndroidCameraPreviewPage,
      cssClass: 'fullscreen-camera-modal',
    });
    await modal.present();
    const { data } = await modal.onDidDismiss<CameraCaptureResult>();
    if (data) this.capturesService.add(data.uri);
    return data;
  }
}
