import { CameraPreview } from '@capgo/camera-preview';
import { registerPlugin } from '@capacitor/core';
import { Directory, Filesystem } from '@capacitor/filesystem';
import { NoCameraAccessError } from '../code-scanner/no-camera-access-error';
import type { CameraPreviewOptions, DeviceCamera, PictureArea, VideoRecordOptions } from './device-camera';

/** The folder into which the plugin writes videos. */
const FILMS = { directory: Directory.External, path: 'Movies/CameraPreview' };

/** The app's own plugin. The other one places the picture only where the app fills the screen. */
const LivePicture = registerPlugin<{ place(area: PictureArea): Promise<void> }>('LivePicture');

export class DeviceCameraPhone implements DeviceCamera {
  private area: PictureArea = { x: 0, y: 0, width: 0, height: 0 };
  /** If the microphone isn't allowed, the plugin would report a video with sound as made, but write none. */
  private disableAudio = false;
  private recordingSince = 0;

  constructor() {
    // When the phone is turned, the plugin puts the picture over the middle of the app, and after the page was laid out.
    void CameraPreview.addListener('screenResize', () => window.dispatchEvent(new Event('resize')));
  }

  async start({ camera, ...options }: CameraPreviewOptions): Promise<void> {
    this.setArea(options);
    const access = await CameraPreview.requestPermissions({ disableAudio: false });
    // Otherwise the plugin would ask again at once, and Android asks no more after a second refusal.
    if (access.camera !== 'granted') throw new NoCameraAccessError();
    this.disableAudio = access.microphone !== 'granted';
    await CameraPreview.start({
      ...options,
      position: camera === 'back' ? 'rear' : 'front',
      aspectMode: 'cover',
      enableVideoMode: true,
      disableAudio: this.disableAudio,
    });
    // The plugin fits the picture to the area only when the size changes, and switches the light off then.
    await this.show();
  }

  async stop(): Promise<void> {
    await CameraPreview.stop({ force: true });
  }

  async takePicture(size: { width: number; height: number; quality: number }): Promise<string> {
    return uriOf((await CameraPreview.capture(size)).value);
  }

  async startRecording({ withFlash, quality }: VideoRecordOptions): Promise<void> {
    await CameraPreview.setVideoQuality({ quality: `${quality}p` });
    this.recordingSince = Date.now();
    await CameraPreview.startRecordVideo({ disableAudio: this.disableAudio });
    // Another quality starts the camera anew, without its light. Only by now has that surely happened.
    if (withFlash) await this.setFlashMode('torch');
  }

  /** When the app goes to the background, the plugin ends the video before the page hears of it. */
  async stopRecording(): Promise<string> {
    try {
      return uriOf((await CameraPreview.stopRecordVideo()).videoFilePath);
    } catch (error) {
      const { files } = await Filesystem.readdir(FILMS);
      const film = files.find(({ mtime, size }) => size > 0 && mtime >= this.recordingSince);
      if (!film) throw error;
      return film.uri;
    }
  }

  async switchCamera(): Promise<void> {
    await CameraPreview.flip();
  }

  async setFlashMode(flashMode: 'torch' | 'off'): Promise<void> {
    await CameraPreview.setFlashMode({ flashMode });
  }

  setArea({ x, y, width, height }: PictureArea): void {
    this.area = { x, y, width, height };
  }

  /** Moved below the screen: a transparent picture would still take the taps. */
  async hide(): Promise<void> {
    await this.place({ ...this.area, y: window.screen.height });
  }

  async show(): Promise<void> {
    await this.place(this.area);
  }

  private async place(area: PictureArea): Promise<void> {
    await CameraPreview.setPreviewSize(area);
    await LivePicture.place(area);
  }
}

/** The plugin returns plain paths. */
function uriOf(path: string): string {
  return path.startsWith('/') ? `file://${path.split('/').map(encodeURIComponent).join('/')}` : path;
}
