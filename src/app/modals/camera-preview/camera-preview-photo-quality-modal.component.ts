import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';
import type { PhotoQuality } from '@app/services/files/file-intake-options';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';
import { CameraPreviewConfig } from './camera-preview.config';

@Component({
  selector: 'app-camera-preview-photo-quality-modal',
  imports: [
    AssociationRowComponent,
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      [isOpen]="isOpen()"
      [breakpoints]="[0, 0.45]"
      [initialBreakpoint]="0.45"
      (didDismiss)="isOpenChange.emit(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-button right (click)="isOpenChange.emit(false)">
            {{ 'button.ok' | translate }}
          </lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <p class="info">{{ 'modals.camera-preview.photo-quality.info' | translate }}</p>
        <div class="choices" role="radiogroup">
          @for (option of options; track option.value) {
            <app-association-row
              [entry]="{ name: option.labelKey | translate }"
              [checked]="option.value === selectedQuality()"
              (choose)="selectQuality(option.value)"
            />
          }
        </div>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    .info {
      margin: 4px var(--card-padding) 10px;
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraPreviewPhotoQualityModalComponent {
  readonly isOpen = input.required<boolean>();
  readonly selectedQuality = input.required<PhotoQuality>();
  readonly isOpenChange = output<false>();
  readonly qualityChange = output<PhotoQuality>();

  protected readonly options = inject(CameraPreviewConfig).PHOTO_QUALITY_OPTIONS;

  protected selectQuality(quality: PhotoQuality): void {
    this.qualityChange.emit(quality);
  }
}
