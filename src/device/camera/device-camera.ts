import { inject, Injectable } from '@angular/core';
import { DeviceFiles } from '../files/device-files';
import { isPhoneShell } from '../phone-shell';
import { DeviceCameraBrowser } from './device-camera.browser';
import { DeviceCameraPhone } from './device-camera.phone';

export type CameraDirection = 'back' | 'front';

export interface CameraPreviewOptions {
  x: number;
  y: number;
  width: number;
  height: number;
  camera: CameraDirection;
  /** Whether the picture lies behind the web view instead of above it. */
  toBack: boolean;
  storeToFile: boolean;
  disableExifHeaderStripping: boolean;
}

export interface VideoRecordOptions {
  withFlash: boolean;
  /** Lines of the picture. */
  quality: 480 | 720 | 1080;
}

/**
 * The live picture of a camera, drawn above the page in the given area. What the page shows there itself can be
 * seen only while the picture is hidden. Captures are answered as URIs for `DeviceFiles`; they are the caller's.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceCameraPhone() : new DeviceCameraBrowser(inject(DeviceFiles))),
})
export abstract class DeviceCamera {
  /** Asks for what the agent must allow. Rejects when there is no camera; with a `NoCameraAccessError` when it may not be used. */
  abstract start(options: CameraPreviewOptions): Promise<void>;
  abstract stop(): Promise<void>;
  abstract takePicture(size: { width: number; height: number; quality: number }): Promise<string>;
  abstract startRecording(options: VideoRecordOptions): Promise<void>;
  abstract stopRecording(): Promise<string>;
  /** Between the back and the front camera. */
  abstract switchCamera(): Promise<void>;
  abstract setFlashMode(mode: 'torch' | 'off'): Promise<void>;
  abstract hide(): Promise<void>;
  abstract show(): Promise<void>;
}
