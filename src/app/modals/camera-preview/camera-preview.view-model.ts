import { inject, Injectable } from '@angular/core';
import { LocalSettingsService } from '@app/core/settings/local-settings.service';
import { PhotoQuality } from '@app/services/files/file-intake-options';
import { BehaviorSubject } from 'rxjs';
import { CameraPreviewConfig, VideoQuality } from './camera-preview.config';

export type CaptureMode = 'photo' | 'video';

export interface CameraPreviewState {
  mode: CaptureMode;
  isRecording: boolean;
  durationSeconds: number;
  currentPlaybackSeconds: number;
  isFlashlightOn: boolean;
  isBackCamera: boolean;
  /** Empty while there is no photo to look at. */
  photoPreviewUrl: string;
  videoPreviewUrl: string;
  videoQuality: VideoQuality;
  photoQuality: PhotoQuality;
  isVideoInfoModalOpen: boolean;
  isPhotoQualityModalOpen: boolean;
}

@Injectable()
export class CameraPreviewViewModel {
  private readonly config = inject(CameraPreviewConfig);

  private readonly current$ = new BehaviorSubject<CameraPreviewState>({
    mode: 'photo',
    isRecording: false,
    durationSeconds: 0,
    currentPlaybackSeconds: 0,
    isFlashlightOn: false,
    isBackCamera: true,
    photoPreviewUrl: '',
    videoPreviewUrl: '',
    videoQuality: VideoQuality.MEDIUM,
    photoQuality: inject(LocalSettingsService).settings.imagesOptimization
      ? PhotoQuality.LOW
      : PhotoQuality.HIGH,
    isVideoInfoModalOpen: false,
    isPhotoQualityModalOpen: false,
  });
  readonly state$ = this.current$.asObservable();

  get state(): CameraPreviewState {
    return this.current$.value;
  }

  updateState(changes: Partial<CameraPreviewState>): void {
    this.current$.next({ ...this.state, ...changes });
  }

  switchMode(mode: CaptureMode): void {
    if (!this.state.isRecording) this.updateState({ mode });
  }

  clearPreviews(): void {
    this.updateState({ photoPreviewUrl: '', videoPreviewUrl: '', durationSeconds: 0 });
  }

  getFormattedDuration(seconds: number): string {
    const whole = Math.floor(seconds);
    return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
  }

  getFormattedMaxDuration(quality: VideoQuality): string {
    return this.getFormattedDuration(this.getMaxVideoDurationByQuality(quality));
  }

  getMaxVideoDurationByQuality(quality: VideoQuality): number {
    return this.config.VIDEO_QUALITY_OPTIONS.find(({ value }) => value === quality)!.maxDuration;
  }

  getPhotoQualityLabelKey(quality: PhotoQuality): string {
    return this.config.PHOTO_QUALITY_OPTIONS.find(({ value }) => value === quality)!.labelKey;
  }
}
