import type { DeviceFiles } from '../files/device-files';
import type { CameraPreviewOptions, DeviceCamera, PictureArea, VideoRecordOptions } from './device-camera';

/** The camera of a computer or mobile browser. Its live picture covers the page, as on a phone. */
export class DeviceCameraBrowser implements DeviceCamera {
  private readonly picture = document.createElement('video');
  private direction: 'environment' | 'user' = 'environment';
  private recorder?: MediaRecorder;
  private pieces: Blob[] = [];

  constructor(private readonly deviceFiles: DeviceFiles) {
    Object.assign(this.picture, { autoplay: true, muted: true, playsInline: true });
  }

  async start({ camera, ...area }: CameraPreviewOptions): Promise<void> {
    this.direction = camera === 'back' ? 'environment' : 'user';
    this.setArea(area);
    Object.assign(this.picture.style, {
      position: 'fixed',
      objectFit: 'cover',
      background: 'black',
      // Above all windows of the page.
      zIndex: '2000000',
    });
    this.picture.dataset['testid'] = 'camera-picture';
    await this.open();
    this.picture.hidden = false;
    document.body.append(this.picture);
  }

  stop(): Promise<void> {
    this.recorder = undefined;
    this.close();
    this.picture.remove();
    return Promise.resolve();
  }

  async takePicture(size: { width: number; height: number; quality: number }): Promise<string> {
    const { videoWidth, videoHeight } = this.picture;
    const longest = Math.max(size.width, size.height);
    const scale = Math.min(1, longest / Math.max(videoWidth, videoHeight));
    const canvas = new OffscreenCanvas(videoWidth * scale, videoHeight * scale);
    canvas.getContext('2d')!.drawImage(this.picture, 0, 0, canvas.width, canvas.height);
    return this.store(await canvas.convertToBlob({ type: 'image/jpeg', quality: size.quality / 100 }), 'jpg');
  }

  startRecording(_options: VideoRecordOptions): Promise<void> {
    const mimeType = ['video/mp4', 'video/webm'].find((type) => MediaRecorder.isTypeSupported(type));
    this.pieces = [];
    this.recorder = new MediaRecorder(this.stream!, { mimeType });
    this.recorder.addEventListener('dataavailable', ({ data }) => this.pieces.push(data));
    this.recorder.start();
    return Promise.resolve();
  }

  async stopRecording(): Promise<string> {
    const { recorder } = this;
    if (!recorder) throw new Error('Nothing is being recorded');
    const ended = new Promise((resolve) => recorder.addEventListener('stop', resolve, { once: true }));
    recorder.stop();
    await ended;
    return this.store(new Blob(this.pieces), 'mp4');
  }

  async switchCamera(): Promise<void> {
    this.direction = this.direction === 'user' ? 'environment' : 'user';
    this.close();
    await this.open();
  }

  /** Browsers can't switch on the camera's light. */
  setFlashMode(): Promise<void> {
    return Promise.resolve();
  }

  setArea({ x, y, width, height }: PictureArea): void {
    Object.assign(this.picture.style, {
      inset: `${y}px auto auto ${x}px`,
      width: `${width}px`,
      height: `${height}px`,
    });
  }

  hide(): Promise<void> {
    this.picture.hidden = true;
    return Promise.resolve();
  }

  show(): Promise<void> {
    this.picture.hidden = false;
    return Promise.resolve();
  }

  private get stream(): MediaStream | null {
    return this.picture.srcObject as MediaStream | null;
  }

  private async open(): Promise<void> {
    const video = { facingMode: this.direction, width: { ideal: 1920 }, height: { ideal: 1080 } };
    const { mediaDevices } = navigator;
    this.picture.srcObject = await mediaDevices
      .getUserMedia({ video, audio: true })
      // Without sound, since a computer may have a camera but no microphone.
      .catch(() => mediaDevices.getUserMedia({ video }));
  }

  private close(): void {
    this.stream?.getTracks().forEach((track) => track.stop());
    this.picture.srcObject = null;
  }

  private async store(data: Blob, extension: string): Promise<string> {
    const uri = `${await this.deviceFiles.directoryUri('cache')}${crypto.randomUUID()}.${extension}`;
    await this.deviceFiles.write(uri, data);
    return uri;
  }
}
