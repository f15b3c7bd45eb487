import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { PhotoQuality } from '@app/services/files/file-intake-options';
import { DeviceKeepAwake } from '@device/keep-awake/device-keep-awake';
import { DeviceOrientation } from '@device/screen-orientation/device-orientation';
import { ArrowCameraOutline24IconComponent } from '@kit/icons/arrow-camera-outline-24-icon.component';
import { ArrowLeftIconComponent } from '@kit/icons/arrow-left-icon.component';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { DoneOutline24IconComponent } from '@kit/icons/done-outline-24-icon.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { Flash24IconComponent } from '@kit/icons/flash-24-icon.component';
import { FlashDisabled24IconComponent } from '@kit/icons/flash-disabled-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, firstValueFrom, merge, take, timer } from 'rxjs';
import { CameraOperator } from './camera-operator';
import { CameraPreviewPhotoQualityModalComponent } from './camera-preview-photo-quality-modal.component';
import { CameraPreviewConfig } from './camera-preview.config';
import { CameraPreviewViewModel } from './camera-preview.view-model';

const LONGEST_TURN_MS = 5000;

/** The app's own camera. Its live picture covers the page, so it is hidden whenever the page shows something else. */
@Component({
  selector: 'app-android-camera-preview-page',
  imports: [
    ArrowCameraOutline24IconComponent,
    ArrowLeftIconComponent,
    CameraPreviewPhotoQualityModalComponent,
    InfoSheetComponent,
    CancelOutline24IconComponent,
    DoneOutline24IconComponent,
    Dropdown16IconComponent,
    Flash24IconComponent,
    FlashDisabled24IconComponent,
    InfoCircleIconComponent,
    TranslatePipe,
  ],
  providers: [CameraPreviewConfig, CameraPreviewViewModel, CameraOperator],
  templateUrl: './android-camera-preview.page.html',
  styleUrl: './android-camera-preview.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '(window:resize)': 'operator.fitTo(previewArea)',
    '(document:ionAlertWillPresent)': 'showPicture(false)',
    '(document:ionAlertDidDismiss)': 'showPicture(true)',
  },
})
export class AndroidCameraPreviewPage {
  protected readonly viewModel = inject(CameraPreviewViewModel);
  protected readonly config = inject(CameraPreviewConfig);
  protected readonly operator = inject(CameraOperator);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly orientation = inject(DeviceOrientation);
  private readonly keepAwake = inject(DeviceKeepAwake);
  /**
   * Asks before a new photo or video is lost, but not while a video is being recorded, since the live picture would
   * cover the question.
   */
  private readonly ownModal = injectOwnModal(() => {
    const { photoPreviewUrl, videoPreviewUrl } = this.viewModel.state;
    return !!(photoPreviewUrl || videoPreviewUrl);
  });

  protected readonly MODES = ['photo', 'video'] as const;
  protected readonly state = toSignal(this.viewModel.state$, { requireSync: true });
  /** A wide photo is shown whole; any other fills the screen. */
  protected readonly isHorizontal = signal(false);
  /** Keeps the web view from drawing its own picture before a video plays. */
  protected readonly EMPTY_POSTER = 'data:image/svg+xml,%3Csvg%20xmlns=%22http://www.w3.org/2000/svg%22/%3E';

  private readonly header = viewChild.required<ElementRef<HTMLElement>>('header');
  private readonly footer = viewChild.required<ElementRef<HTMLElement>>('footer');
  private hasLeft = false;

  async ionViewDidEnter(): Promise<void> {
    try {
      await this.loaderProvider.during(async () => {
        await this.lockPortraitOrientation();
        // Once the page has gone, nobody would let the screen turn off again.
        if (this.hasLeft) return;
        // The camera works even if the screen may turn off.
        await this.keepAwake.keepAwake().catch(() => undefined);
        await this.operator.startCamera(this.previewArea);
      });
    } catch (error) {
      this.operator.tellFailure(error);
      this.dismiss();
    }
  }

  async ionViewWillLeave(): Promise<void> {
    this.hasLeft = true;
    // A running camera keeps the screen from turning.
    await this.operator.close();
    await Promise.allSettled([this.orientation.unlock(), this.keepAwake.allowSleep()]);
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }

  protected async acceptResult(): Promise<void> {
    const result = await this.operator.acceptResult();
    if (result) this.ownModal.dismiss(result);
  }

  protected async cancelResult(): Promise<void> {
    this.isHorizontal.set(false);
    await this.operator.cancelResult();
  }

  protected onPhotoLoadedMetadata({ target }: Event): void {
    const { naturalWidth, naturalHeight } = target as HTMLImageElement;
    this.isHorizontal.set(naturalWidth > naturalHeight);
  }

  protected onVideoLoadedMetadata({ target }: Event): void {
    const { videoWidth, videoHeight } = target as HTMLVideoElement;
    this.isHorizontal.set(videoWidth > videoHeight);
  }

  protected onVideoTimeUpdate({ target }: Event): void {
    this.viewModel.updateState({ currentPlaybackSeconds: (target as HTMLVideoElement).currentTime });
  }

  protected async openVideoInfoModal(): Promise<void> {
    await this.operator.showPreview(false);
    this.viewModel.updateState({ isVideoInfoModalOpen: true });
  }

  protected async closeVideoInfoModal(): Promise<void> {
    this.viewModel.updateState({ isVideoInfoModalOpen: false });
    await this.operator.showPreview(true);
  }

  protected async openPhotoQualityModal(): Promise<void> {
    await this.operator.showPreview(false);
    this.viewModel.updateState({ isPhotoQualityModalOpen: true });
  }

  protected async closePhotoQualityModal(): Promise<void> {
    this.viewModel.updateState({ isPhotoQualityModalOpen: false });
    await this.operator.showPreview(true);
  }

  protected changePhotoQuality(photoQuality: PhotoQuality): void {
    this.viewModel.updateState({ photoQuality, isPhotoQualityModalOpen: false });
  }

  /** Hidden before a message or question is shown, which the live picture would cover. */
  protected async showPicture(isShown: boolean): Promise<void> {
    const { isVideoInfoModalOpen, isPhotoQualityModalOpen } = this.viewModel.state;
    if (isVideoInfoModalOpen || isPhotoQualityModalOpen) return;
    await this.operator.showPreview(isShown);
  }

  protected get previewArea(): { y: number; height: number } {
    // Rounded up, since the camera takes whole pixels and must not cover the buttons.
    const y = Math.ceil(this.header().nativeElement.getBoundingClientRect().bottom);
    return { y, height: Math.floor(this.footer().nativeElement.getBoundingClientRect().top) - y };
  }

  private async lockPortraitOrientation(): Promise<void> {
    const isPortrait$ = this.orientation.changes$.pipe(filter(() => !this.orientation.isLandscape()));
    const turned = this.orientation.isLandscape()
      ? firstValueFrom(merge(isPortrait$, timer(LONGEST_TURN_MS)).pipe(take(1)))
      : undefined;
    if (await this.orientation.lockPortrait()) await turned;
  }
}
