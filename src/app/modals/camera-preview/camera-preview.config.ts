import { Injectable } from '@angular/core';
import { PhotoQuality } from '@app/services/files/file-intake-options';
import type {
  CameraDirection,
  CameraPreviewOptions,
  PictureArea,
  VideoRecordOptions,
} from '@device/camera/device-camera';

/** The height of the video in pixels. */
export enum VideoQuality {
  LOW = 480,
  MEDIUM = 720,
  HIGH = 1080,
}

export type PreviewArea = Pick<PictureArea, 'y' | 'height'>;

@Injectable()
export class CameraPreviewConfig {
  readonly MAX_RESOLUTION = { width: 1536, height: 2048 };

  /** `maxDuration` is in seconds: the better the picture the shorter the video, so that no file grows too large. */
  readonly VIDEO_QUALITY_OPTIONS = [
    { label: '480', value: VideoQuality.LOW, maxDuration: 240 },
    { label: '720', value: VideoQuality.MEDIUM, maxDuration: 90 },
    { label: '1080', value: VideoQuality.HIGH, maxDuration: 60 },
  ];

  readonly PHOTO_QUALITY_OPTIONS = [
    { labelKey: 'modals.camera-preview.photo-quality.low', value: PhotoQuality.LOW },
    { labelKey: 'modals.camera-preview.photo-quality.medium', value: PhotoQuality.MEDIUM },
    { labelKey: 'modals.camera-preview.photo-quality.high', value: PhotoQuality.HIGH },
  ];

  getCameraDirection(isBackCamera: boolean): CameraDirection {
    return isBackCamera ? 'back' : 'front';
  }

  getVideoRecordOptions(
    isBackCamera: boolean,
    isFlashlightOn: boolean,
    quality: VideoQuality,
  ): VideoRecordOptions {
    return { withFlash: isBackCamera && isFlashlightOn, quality };
  }

  getPictureArea({ y, height }: PreviewArea): PictureArea {
    return { x: 0, y, width: Math.floor(window.innerWidth), height };
  }

  getCameraPreviewOptions(isBackCamera: boolean, area: PreviewArea): CameraPreviewOptions {
    return {
      ...this.getPictureArea(area),
      camera: this.getCameraDirection(isBackCamera),
      toBack: false,
      storeToFile: true,
      disableExifHeaderStripping: false,
    };
  }
}
