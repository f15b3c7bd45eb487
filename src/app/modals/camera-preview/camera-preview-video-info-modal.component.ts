import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-camera-preview-video-info-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    SanitizerPipe,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      [isOpen]="isOpen()"
      [breakpoints]="[0, 0.3, 0.5]"
      [initialBreakpoint]="0.3"
      (didDismiss)="isOpenChange.emit(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-button right (click)="isOpenChange.emit(false)">
            {{ 'button.ok' | translate }}
          </lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <div
          class="info selectable"
          [innerHTML]="'modals.camera-preview.video-quality-info.content' | translate | sanitizer"
        ></div>
      </ng-template>
    </lib-inline-modal>
  `,
  styleUrl: './camera-sheets.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraPreviewVideoInfoModalComponent {
  readonly isOpen = input.required<boolean>();
  readonly isOpenChange = output<false>();
}
