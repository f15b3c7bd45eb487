import { inject, Injectable } from '@angular/core';
import { DeviceFiles } from '../files/device-files';
import { isPhoneShell } from '../phone-shell';
import { DeviceCameraBrowser } from './device-camera.browser';
import { DeviceCameraPhone } from './device-camera.phone';

export type CameraDirection = 'back' | 'front';

/** In whole pixels of the page. */
export interface PictureArea {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface CameraPreviewOptions extends PictureArea {
  camera: CameraDirection;
  /** Draws the picture behind the web view instead of above it. */
  toBack: boolean;
  storeToFile: boolean;
  disableExifHeaderStripping: boolean;
}

export interface VideoRecordOptions {
  withFlash: boolean;
  /** The height of the video in pixels. */
  quality: 480 | 720 | 1080;
}

/**
 * A camera whose live picture covers an area of the page. Hide the picture to show something there. Photos and videos
 * are returned as addresses for `DeviceFiles`; delete them when they are no longer needed.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceCameraPhone() : new DeviceCameraBrowser(inject(DeviceFiles))),
})
export abstract class DeviceCamera {
  /** Asks for permission. Rejects when there is no camera, or with a `NoCameraAccessError` when it may not be used. */
  abstract start(options: CameraPreviewOptions): Promise<void>;
  abstract stop(): Promise<void>;
  abstract takePicture(size: { width: number; height: number; quality: number }): Promise<string>;
  abstract startRecording(options: VideoRecordOptions): Promise<void>;
  abstract stopRecording(): Promise<string>;
  /** Changes between the back and the front camera. */
  abstract switchCamera(): Promise<void>;
  abstract setFlashMode(mode: 'torch' | 'off'): Promise<void>;
  /** Where `show` puts the picture from now on. */
  abstract setArea(area: PictureArea): void;
  abstract hide(): Promise<void>;
  abstract show(): Promise<void>;
}
