import type { DeviceFiles } from '../files/device-files';
import type { CameraPreviewOptions, DeviceCamera, PictureArea, VideoRecordOptions } from './device-camera';

/** A camera in memory, whose captures lie among the device's files. */
export class DeviceCameraFake implements DeviceCamera {
  /** Android stops the camera while the app is in the background. */
  isRunning = false;
  isShown = false;
  isTorchOn = false;
  direction?: string;
  recording?: VideoRecordOptions;
  area?: PictureArea;
  /** What the next call is answered with. */
  failure?: Error;
  private captures = 0;

  constructor(private readonly files: DeviceFiles) {}

  async start({ camera, ...area }: CameraPreviewOptions): Promise<void> {
    this.failIfAsked();
    this.setArea(area);
    [this.isRunning, this.isShown, this.direction] = [true, true, camera];
  }

  /** A film that is still being recorded stays where it was written. */
  async stop(): Promise<void> {
    if (this.recording) await this.stopRecording();
    [this.isRunning, this.isShown] = [false, false];
  }

  takePicture(): Promise<string> {
    return this.capture('jpg');
  }

  async startRecording(options: VideoRecordOptions): Promise<void> {
    this.failIfAsked();
    this.recording = options;
  }

  stopRecording(): Promise<string> {
    if (!this.recording) return Promise.reject(new Error('Nothing is being recorded'));
    this.recording = undefined;
    return this.capture('mp4');
  }

  async switchCamera(): Promise<void> {
    this.direction = this.direction === 'back' ? 'front' : 'back';
    this.isTorchOn = false;
  }

  async setFlashMode(mode: string): Promise<void> {
    this.failIfStopped();
    this.isTorchOn = mode === 'torch';
  }

  /** A phone passes over parts of pixels, and draws the picture over the whole screen. */
  setArea({ x, y, width, height }: PictureArea): void {
    if (![x, y, width, height].every(Number.isInteger)) throw new Error('The area must be in whole pixels');
    this.area = { x, y, width, height };
  }

  async hide(): Promise<void> {
    this.failIfStopped();
    this.isShown = false;
  }

  async show(): Promise<void> {
    this.failIfStopped();
    this.isShown = true;
  }

  private async capture(extension: string): Promise<string> {
    this.failIfAsked();
    const uri = `file:///cache/capture-${++this.captures}.${extension}`;
    await this.files.write(uri, uri);
    return uri;
  }

  private failIfStopped(): void {
    if (!this.isRunning) throw new Error('Camera is not running');
  }

  private failIfAsked(): void {
    const { failure } = this;
    this.failure = undefined;
    if (failure) throw failure;
  }
}
