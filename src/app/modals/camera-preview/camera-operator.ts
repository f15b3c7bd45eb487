import { inject, Injectable, type OnDestroy } from '@angular/core';
import { joinFileUri } from '@app/core/shared/files';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { DeviceApp, type DeviceListener } from '@device/app-life-cycle/device-app';
import { DeviceCamera } from '@device/camera/device-camera';
import { NoCameraAccessError } from '@device/code-scanner/no-camera-access-error';
import { DeviceFiles } from '@device/files/device-files';
import { moment } from '@kit/dates/moment';
import { delay } from '@kit/services/delay';
import { TranslateService } from '@ngx-translate/core';
import type { CameraCaptureResult } from './camera-capture-result';
import { CameraPreviewConfig, type PreviewArea } from './camera-preview.config';
import { CameraPreviewViewModel } from './camera-preview.view-model';

/** The first pictures of a camera are dark and blurred. */
const SETTLING_MS = 2000;
const SHORTEST_FILM_MS = 1000;
const RETRY_MS = 250;
const MOST_TRIES = 20;

/**
 * Takes the photos and videos of one camera page, one step at a time. A photo or video that is not accepted is deleted.
 */
@Injectable()
export class CameraOperator implements OnDestroy {
  private readonly viewModel = inject(CameraPreviewViewModel);
  private readonly config = inject(CameraPreviewConfig);
  private readonly camera = inject(DeviceCamera);
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly deviceApp = inject(DeviceApp);
  private readonly filesManagerService = inject(FilesManagerService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  private isCameraLocked = true;
  private isStopping = false;
  private isClosed = false;
  private isPreviewShown = true;
  /** The address of the file that the camera has written. */
  private captureUri?: string;
  private videoDurationTimer?: ReturnType<typeof setInterval>;
  private appChanges?: Promise<DeviceListener>;
  private latestReturn = 0;

  ngOnDestroy(): void {
    clearInterval(this.videoDurationTimer);
    void this.close();
  }

  /** Rejects when the camera can't be used. */
  async startCamera(area: PreviewArea): Promise<void> {
    const { isBackCamera } = this.viewModel.state;
    await this.camera.start(this.config.getCameraPreviewOptions(isBackCamera, area));
    // The page may have gone while the camera was starting.
    if (this.isClosed) return this.camera.stop();
    this.appChanges = this.deviceApp.onActiveChange(
      (isActive) => void (isActive ? this.resume() : this.stopByItself()),
    );
    await delay(SETTLING_MS);
    this.isCameraLocked = false;
  }

  /** Call it when the page has got another size. A phone that is turned starts its camera anew. */
  async fitTo(area: PreviewArea): Promise<void> {
    this.camera.setArea(this.config.getPictureArea(area));
    await this.resume();
  }

  async close(): Promise<void> {
    if (this.isClosed) return;
    this.isClosed = true;
    void this.appChanges?.then((listener) => listener.remove());
    if (this.viewModel.state.isRecording) await this.dropFilm();
    await this.camera.stop().catch(() => undefined);
    await this.discardCapture();
  }

  async capture(): Promise<void> {
    const { mode, isRecording } = this.viewModel.state;
    await this.exclusively(async () => {
      if (mode === 'photo') await this.capturePhoto();
      else
        await this.loaderProvider.during(() => (isRecording ? this.stopRecording() : this.startRecording()));
    });
  }

  async toggleFlashlight(): Promise<void> {
    await this.exclusively(async () => {
      this.viewModel.updateState({ isFlashlightOn: !this.viewModel.state.isFlashlightOn });
      await this.updateFlashMode();
    });
  }

  async switchCamera(): Promise<void> {
    await this.exclusively(async () => {
      await this.camera.switchCamera();
      this.viewModel.updateState({ isBackCamera: !this.viewModel.state.isBackCamera });
      await this.updateFlashMode();
    });
  }

  async cancelResult(): Promise<void> {
    this.viewModel.clearPreviews();
    this.viewModel.updateState({ currentPlaybackSeconds: 0 });
    await this.showPreview(true);
    await this.discardCapture();
  }

  /** Returns nothing when the file could not be kept. The agent then still sees it. */
  async acceptResult(): Promise<CameraCaptureResult | undefined> {
    let result: CameraCaptureResult | undefined;
    await this.exclusively(async () => {
      const { photoPreviewUrl, photoQuality } = this.viewModel.state;
      // The agent may have changed the mode while the photo was being taken.
      const isPhoto = !!photoPreviewUrl;
      const fileName = this.generateFileNameWithDate(isPhoto);
      const uri = joinFileUri(this.filesManagerService.filesDirectoryUri, fileName);
      await this.deviceFiles.rename(this.captureUri!, uri);
      this.captureUri = undefined;
      result = { uri, photoQuality: isPhoto ? photoQuality : null };
    });
    // The page is closing, so nothing more may start.
    if (result) this.isCameraLocked = true;
    return result;
  }

  /** Does nothing when the agent has left. */
  tellFailure(error: unknown): void {
    console.warn('The camera could not do what it was asked for', error);
    if (this.isClosed) return;
    const isRefused = error instanceof NoCameraAccessError;
    const text = isRefused ? 'pages.scanner.no-camera-access' : 'modals.camera-preview.failure';
    const message = this.translate.instant(text) as string;
    void this.toastsService.showErrorToast({ message });
  }

  /** A photo that was taken while a sheet was open stays on the screen. */
  async showPreview(isShown: boolean): Promise<void> {
    const { photoPreviewUrl, videoPreviewUrl } = this.viewModel.state;
    this.isPreviewShown = isShown && !photoPreviewUrl && !videoPreviewUrl;
    // A camera that doesn't run shows no picture, and is told when it runs again.
    await this.placePreview().catch(() => undefined);
  }

  private async capturePhoto(): Promise<void> {
    this.captureUri = await this.camera.takePicture({ ...this.config.MAX_RESOLUTION, quality: 100 });
    if (this.isClosed) return this.discardCapture();
    const photoPreviewUrl = await this.deviceFiles.webUrl(this.captureUri);
    await this.showPreview(false);
    this.viewModel.updateState({ photoPreviewUrl });
  }

  private async startRecording(): Promise<void> {
    const { isBackCamera, isFlashlightOn, videoQuality } = this.viewModel.state;
    this.viewModel.updateState({ isRecording: true, durationSeconds: 0 });
    try {
      await this.camera.startRecording(
        this.config.getVideoRecordOptions(isBackCamera, isFlashlightOn, videoQuality),
      );
      this.startVideoRecordingTimer();
    } catch (error) {
      this.endRecording();
      throw error;
    }
  }

  /** May be called twice at once: by the shutter, at the longest duration, and when the app goes to the background. */
  private async stopRecording(): Promise<void> {
    if (this.isStopping || !this.viewModel.state.isRecording) return;
    this.isStopping = true;
    try {
      if (this.viewModel.state.durationSeconds === 0) await delay(SHORTEST_FILM_MS);
      this.endRecording();
      if (this.isClosed) return;
      this.captureUri = await this.camera.stopRecording();
      if (this.isClosed) return await this.discardCapture();
      const videoPreviewUrl = await this.deviceFiles.webUrl(this.captureUri);
      this.viewModel.updateState({ videoPreviewUrl, currentPlaybackSeconds: 0 });
      await this.showPreview(false);
    } finally {
      this.isStopping = false;
    }
  }

  /** The address of a video is known only after it was ended. */
  private async dropFilm(): Promise<void> {
    this.endRecording();
    this.captureUri = await this.camera.stopRecording().catch(() => undefined);
  }

  private endRecording(): void {
    this.viewModel.updateState({ isRecording: false, durationSeconds: 0 });
    clearInterval(this.videoDurationTimer);
  }

  private startVideoRecordingTimer(): void {
    const startedAt = Date.now();
    const longest = this.viewModel.getMaxVideoDurationByQuality(this.viewModel.state.videoQuality);
    this.videoDurationTimer = setInterval(() => {
      // Computed from the clock, since a busy phone skips ticks.
      const durationSeconds = Math.floor((Date.now() - startedAt) / 1000);
      this.viewModel.updateState({ durationSeconds });
      if (durationSeconds >= longest) void this.stopByItself();
    }, 1000);
  }

  private async stopByItself(): Promise<void> {
    await this.stopRecording().catch((error: unknown) => this.tellFailure(error));
  }

  /**
   * When the app comes back, Android starts the camera anew: without its light, and perhaps over the film that was ended
   * meanwhile. It takes no orders before it runs.
   */
  private async resume(): Promise<void> {
    // A window of the phone over the app has ended the film too, but the app hears only of the return.
    await this.stopByItself();
    const current = ++this.latestReturn;
    for (let tries = 0; tries < MOST_TRIES; tries++) {
      await delay(RETRY_MS);
      if (this.isClosed || current !== this.latestReturn) return;
      try {
        await this.placePreview();
        return await this.updateFlashMode();
      } catch {
        // It doesn't run yet.
      }
    }
  }

  private placePreview(): Promise<void> {
    return this.isPreviewShown ? this.camera.show() : this.camera.hide();
  }

  /** The front camera has no light. */
  private async updateFlashMode(): Promise<void> {
    const { isBackCamera, isFlashlightOn } = this.viewModel.state;
    if (isBackCamera) await this.camera.setFlashMode(isFlashlightOn ? 'torch' : 'off');
  }

  private async exclusively(step: () => Promise<void>): Promise<void> {
    // The video may be ending by itself when the agent taps to end it.
    if (this.isCameraLocked || this.isStopping) return;
    this.isCameraLocked = true;
    try {
      await step();
    } catch (error) {
      this.tellFailure(error);
    } finally {
      this.isCameraLocked = false;
    }
  }

  private async discardCapture(): Promise<void> {
    const uri = this.captureUri;
    this.captureUri = undefined;
    if (uri) await this.deviceFiles.delete(uri).catch(() => undefined);
  }

  private generateFileNameWithDate(isPhoto: boolean): string {
    const [kind, extension] = isPhoto ? ['photo', 'jpg'] : ['video', 'mp4'];
    return `${kind}_${moment().format('DD_MM_YYYY_HH_mm_ss')}.${extension}`;
  }
}
