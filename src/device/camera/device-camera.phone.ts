import { CameraPreview } from '@capgo/camera-preview';
import type { CameraPreviewOptions, DeviceCamera, VideoRecordOptions } from './device-camera';

export class DeviceCameraPhone implements DeviceCamera {
  private area = { x: 0, y: 0, width: 0, height: 0 };

  async start({ camera, ...options }: CameraPreviewOptions): Promise<void> {
    this.area = await CameraPreview.start({
      ...options,
      position: camera === 'back' ? 'rear' : 'front',
      aspectMode: 'cover',
      enableVideoMode: true,
      disableAudio: false,
    });
  }

  async stop(): Promise<void> {
    await CameraPreview.stop({ force: true });
  }

  async takePicture(size: { width: number; height: number; quality: number }): Promise<string> {
    return uriOf((await CameraPreview.capture(size)).value);
  }

  async startRecording({ withFlash, quality }: VideoRecordOptions): Promise<void> {
    await CameraPreview.setVideoQuality({ quality: `${quality}p` });
    if (withFlash) await this.setFlashMode('torch');
    await CameraPreview.startRecordVideo({ disableAudio: false });
  }

  async stopRecording(): Promise<string> {
    return uriOf((await CameraPreview.stopRecordVideo()).videoFilePath);
  }

  async switchCamera(): Promise<void> {
    await CameraPreview.flip();
  }

  async setFlashMode(flashMode: 'torch' | 'off'): Promise<void> {
    await CameraPreview.setFlashMode({ flashMode });
  }

  /** Below the screen. A picture that is only made transparent would still take the taps. */
  async hide(): Promise<void> {
    await CameraPreview.setPreviewSize({ ...this.area, y: window.screen.height });
  }

  async show(): Promise<void> {
    await CameraPreview.setPreviewSize(this.area);
  }
}

/** The plugin answers plain paths. */
function uriOf(path: string): string {
  return path.startsWith('/') ? `file://${path.split('/').map(encodeURIComponent).join('/')}` : path;
}
