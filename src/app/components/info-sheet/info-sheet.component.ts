import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  input,
  model,
  TemplateRef,
} from '@angular/core';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A sheet that shows a text of the app, which may hold HTML, or the template inside it. */
@Component({
  selector: 'app-info-sheet',
  imports: [
    LibInlineModalComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    NgTemplateOutlet,
    SanitizerPipe,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      [isOpen]="isOpen()"
      [initialBreakpoint]="stops()[0]"
      [breakpoints]="breakpoints()"
      (didDismiss)="isOpen.set(false)"
    >
      <ng-template>
        <lib-sheet-modal-header>
          @if (title(); as title) {
            <lib-sheet-modal-header-title>{{ title }}</lib-sheet-modal-header-title>
          }
          <lib-sheet-modal-header-button right (click)="isOpen.set(false)">{{
            'button.ok' | translate
          }}</lib-sheet-modal-header-button>
        </lib-sheet-modal-header>
        @if (content(); as content) {
          <div class="text"><ng-container [ngTemplateOutlet]="content" /></div>
        } @else {
          <div class="text" [innerHTML]="text() | sanitizer"></div>
        }
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    lib-sheet-modal-header {
      padding-top: 14px;
    }
    .text {
      overflow-y: auto;
      padding: 8px 16px calc(16px + var(--ion-safe-area-bottom, 0px));
      user-select: text;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoSheetComponent {
  readonly isOpen = model(false);
  readonly title = input<string>();
  readonly text = input('');
  /** The heights of the sheet as parts of the screen: the first one, and those to which it can be pulled up. */
  readonly stops = input([0.4]);

  protected readonly content = contentChild<TemplateRef<void>>(TemplateRef);
  protected readonly breakpoints = computed(() => [...new Set([0, ...this.stops(), 0.9])]);
}
