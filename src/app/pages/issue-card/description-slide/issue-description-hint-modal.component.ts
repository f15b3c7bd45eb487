import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Warns of what the phone's editor may lose. */
@Component({
  selector: 'app-issue-description-hint-modal',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="issue-description-hint-modal"
      [isOpen]="isOpen()"
      [initialBreakpoint]="0.25"
      [breakpoints]="[0, 0.25]"
      (didDismiss)="isOpen.set(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          <lib-sheet-modal-header-title>
            {{ 'modals.description.info-modal.title' | translate }}
          </lib-sheet-modal-header-title>
          <lib-sheet-modal-header-button right (click)="isOpen.set(false)">
            {{ 'button.ok' | translate }}
          </lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        <p>{{ 'modals.description.info-modal.content' | translate }}</p>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    p {
      margin: 0;
      padding: 8px 16px 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueDescriptionHintModalComponent {
  readonly isOpen = model(false);
}
