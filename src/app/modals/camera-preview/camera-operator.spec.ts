import { TestBed } from '@angular/core/testing';
import { LocalSettingsService } from '@app/core/settings/local-settings.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import { DeviceCamera } from '@device/camera/device-camera';
import { DeviceCameraFake } from '@device/camera/device-camera.fake';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { CameraOperator } from './camera-operator';
import { CameraPreviewConfig, VideoQuality } from './camera-preview.config';
import { CameraPreviewViewModel } from './camera-preview.view-model';

describe('CameraOperator', () => {
  let files: DeviceFilesFake;
  let camera: DeviceCameraFake;
  let app: DeviceAppFake;
  let toasts: number;
  let operator: CameraOperator;
  let viewModel: CameraPreviewViewModel;

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date(2026, 0, 5, 9, 7, 3) });
    files = new DeviceFilesFake();
    camera = new DeviceCameraFake(files);
    app = new DeviceAppFake();
    toasts = 0;
    TestBed.configureTestingModule({
      providers: [
        CameraOperator,
        CameraPreviewConfig,
        CameraPreviewViewModel,
        provideTranslateService(),
        { provide: DeviceFiles, useValue: files },
        { provide: DeviceCamera, useValue: camera },
        { provide: DeviceApp, useValue: app },
        { provide: FilesManagerService, useValue: { filesDirectoryUri: 'file:///data/' } },
        { provide: LocalSettingsService, useValue: { settings: { imagesOptimization: true } } },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: ToastsService, useValue: { showErrorToast: () => toasts++ } },
      ],
    });
    operator = TestBed.inject(CameraOperator);
    viewModel = TestBed.inject(CameraPreviewViewModel);
  });
  afterEach(() => vi.useRealTimers());

  const start = async () => {
    const started = operator.startCamera({ y: 50, height: 600 });
    await vi.advanceTimersByTimeAsync(2000);
    await started;
  };
  const film = async (quality = VideoQuality.MEDIUM) => {
    viewModel.updateState({ mode: 'video', videoQuality: quality });
    await operator.capture();
  };

  it('takes no picture before the camera has settled, and deletes one that is not accepted', async () => {
    const started = operator.startCamera({ y: 50, height: 600 });
    await operator.capture();
    expect(viewModel.state.photoPreviewUrl).toBe('');
    await vi.advanceTimersByTimeAsync(2000);
    await started;

    await operator.capture();
    expect(viewModel.state.photoPreviewUrl).not.toBe('');
    expect(camera.isShown).toBe(false);
    await operator.cancelResult();
    expect([camera.isShown, files.files.size]).toEqual([true, 0]);

    const taken = operator.capture();
    viewModel.switchMode('video');
    await taken;
    await operator.showPreview(true);
    expect(camera.isShown).toBe(false);
    const result = await operator.acceptResult();
    expect(result).toEqual({ uri: 'file:///data/photo_05_01_2026_09_07_05.jpg', photoQuality: 0.4 });
    await operator.close();
    expect([...files.files.keys()]).toEqual([result!.uri]);
    expect(camera.isRunning).toBe(false);
  });

  it.each([
    [VideoQuality.LOW, 240],
    [VideoQuality.MEDIUM, 90],
    [VideoQuality.HIGH, 60],
  ])('ends a film of %i lines after %i seconds', async (quality, seconds) => {
    await start();
    await film(quality);
    await vi.advanceTimersByTimeAsync((seconds - 1) * 1000);
    expect(viewModel.state).toMatchObject({ isRecording: true, durationSeconds: seconds - 1 });
    await vi.advanceTimersByTimeAsync(1000);
    expect(viewModel.state).toMatchObject({ isRecording: false, durationSeconds: 0 });
    expect(viewModel.state.videoPreviewUrl).not.toBe('');
    expect(await operator.acceptResult()).toMatchObject({ photoQuality: null });
  });

  it('stops a film once, whoever asks, and not before its first second is over', async () => {
    await start();
    await film();
    void operator.capture();
    app.active$.next(false);
    await vi.advanceTimersByTimeAsync(999);
    expect(camera.recording).toBeDefined();
    await vi.advanceTimersByTimeAsync(1);
    expect(viewModel.state.videoPreviewUrl).not.toBe('');
    expect(toasts).toBe(0);
  });

  it('begins no new film when the agent taps to end one that is just ending by itself', async () => {
    const stop = camera.stopRecording.bind(camera);
    camera.stopRecording = async () => {
      await new Promise((resolve) => setTimeout(resolve, 300));
      return stop();
    };
    await start();
    await film(VideoQuality.HIGH);
    await vi.advanceTimersByTimeAsync(60_000);
    void operator.capture();
    await vi.advanceTimersByTimeAsync(300);
    expect(viewModel.state).toMatchObject({ isRecording: false });
    expect(viewModel.state.videoPreviewUrl).not.toBe('');
  });

  it('is ready again after a failure, and says so', async () => {
    await start();
    camera.failure = new Error('busy');
    await film();
    expect([viewModel.state.isRecording, toasts]).toEqual([false, 1]);
    viewModel.switchMode('photo');
    await operator.capture();
    expect(viewModel.state.photoPreviewUrl).not.toBe('');
  });

  it('lights the back camera only', async () => {
    await start();
    await operator.switchCamera();
    await operator.toggleFlashlight();
    expect([viewModel.state.isFlashlightOn, camera.isTorchOn]).toEqual([true, false]);
    await film();
    expect(camera.recording).toMatchObject({ withFlash: false });
    void operator.capture();
    await vi.advanceTimersByTimeAsync(1000);
    await operator.cancelResult();
    await operator.switchCamera();
    expect(camera.isTorchOn).toBe(true);
  });

  it('lights again after a return to the app, as soon as the camera runs anew', async () => {
    await start();
    await operator.toggleFlashlight();
    app.active$.next(false);
    Object.assign(camera, { isTorchOn: false, isRunning: false });
    app.active$.next(true);
    await vi.advanceTimersByTimeAsync(1000);
    camera.isRunning = true;
    await vi.advanceTimersByTimeAsync(1000);
    expect([camera.isTorchOn, toasts]).toEqual([true, 0]);
  });

  it('fits the live picture to a page that was turned, and lights again', async () => {
    await start();
    await operator.toggleFlashlight();
    camera.isTorchOn = false;
    const fitted = operator.fitTo({ y: 40, height: 300 });
    await vi.advanceTimersByTimeAsync(250);
    await fitted;
    expect(camera.area).toMatchObject({ x: 0, y: 40, height: 300 });
    expect([camera.isShown, camera.isTorchOn]).toEqual([true, true]);
  });

  it.each([
    ['the agent left the app', [false, true]],
    ['a question of the phone covered the app', [true]],
  ])('shows the film, not the live picture, after %s', async (_, changes) => {
    await start();
    await operator.switchCamera();
    await film();
    await vi.advanceTimersByTimeAsync(5000);
    camera.isRunning = false;
    for (const isActive of changes) {
      app.active$.next(isActive);
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect(viewModel.state.isRecording).toBe(false);
    expect(viewModel.state.videoPreviewUrl).not.toBe('');
    camera.isRunning = true;
    await vi.advanceTimersByTimeAsync(1000);
    expect([camera.isShown, toasts]).toEqual([false, 0]);
  });

  it('keeps nothing of a capture that comes when the agent has left, and says nothing about it', async () => {
    await start();
    const late = operator.capture();
    await operator.close();
    await late;
    expect([files.files.size, toasts]).toEqual([0, 0]);
  });

  it('deletes the film that the agent leaves unfinished', async () => {
    await start();
    await film();
    await operator.close();
    expect([camera.recording, files.files.size, toasts]).toEqual([undefined, 0, 0]);
  });

  it('stops a camera that starts only after its page has closed', async () => {
    const begin = camera.start.bind(camera);
    camera.start = async (options) => {
      await new Promise((resolve) => setTimeout(resolve, 500));
      await begin(options);
    };
    const started = operator.startCamera({ y: 50, height: 600 });
    await operator.close();
    await vi.advanceTimersByTimeAsync(500);
    await started;
    expect(camera.isRunning).toBe(false);
  });
});
