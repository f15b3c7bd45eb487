import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { ArrowLeftIconComponent } from '../icons/arrow-left-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';
import { TranslateServiceToken } from '../tokens';

/** Shows photos on the whole screen, to swipe and zoom. */
@Component({
  selector: 'lib-photo-slider-modal',
  imports: [ArrowLeftIconComponent, LibIconButtonComponent, LibTranslatePipe],
  templateUrl: './lib-photo-slider-modal.component.html',
  styleUrl: './lib-photo-slider-modal.component.css',
  host: { '[attr.aria-label]': 'name' },
  // The slider library draws elements that don't have the component's style attributes.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibPhotoSliderModalComponent {
  private readonly modalController = inject(ModalController);
  private readonly destroyRef = inject(DestroyRef);

  readonly photoUrls = input.required<string[]>();
  readonly initialIndex = input(0);

  protected readonly name = inject(TranslateServiceToken).instant('modals.camera-preview.photo') as string;
  protected readonly missing = signal<readonly string[]>([]);
  private readonly slider = viewChild.required<ElementRef<HTMLElement>>('slider');

  constructor() {
    afterNextRender(() => void this.startSlider());
  }

  protected markMissing(url: string): void {
    this.missing.update((urls) => [...urls, url]);
  }

  protected async close(): Promise<void> {
    await this.modalController.dismiss();
  }

  private async startSlider(): Promise<void> {
    const { createPhotoSwiper } = await import('./photo-swiper');
    if (this.destroyRef.destroyed) return;
    const swiper = createPhotoSwiper(this.slider().nativeElement, this.initialIndex());
    this.destroyRef.onDestroy(() => swiper.destroy());
  }
}
