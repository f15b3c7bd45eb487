import { ChangeDetectionStrategy, Component, computed, input, signal, type Type } from '@angular/core';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { FineEmojiIconComponent } from '@kit/icons/fine-emoji-icon.component';
import { GreatEmojiIconComponent } from '@kit/icons/great-emoji-icon.component';
import { SadEmojiIconComponent } from '@kit/icons/sad-emoji-icon.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

const FACES = new Map<string, Type<BaseIconComponent>>([
  ['good', GreatEmojiIconComponent],
  ['normal', FineEmojiIconComponent],
  ['bad', SadEmojiIconComponent],
]);

/** The client's rating, as a face. */
@Component({
  selector: 'app-issue-card-rate-modal',
  imports: [
    LibAlertOptionButtonComponent,
    LibHeaderButtonComponent,
    LibIconHostComponent,
    LibInlineModalComponent,
    TranslatePipe,
  ],
  template: `
    <lib-header-button [attr.aria-label]="'pages.issue-card.rate' | translate" (click)="open()">
      <lib-icon-host [icon]="face()" [size]="24" />
    </lib-header-button>
    <lib-inline-modal
      modalClass="issue-rate-modal"
      [isOpen]="isOpen()"
      [initialBreakpoint]="0.3"
      [breakpoints]="[0, 0.3]"
      [handle]="false"
      (didDismiss)="close()"
    >
      <ng-template>
        <div class="rate">
          <h2>{{ 'pages.issue-card.rate' | translate }}</h2>
          <lib-icon-host [icon]="face()" [size]="42" />
          <lib-alert-option-button (click)="close()">
            {{ 'defaults.understood' | translate }}
          </lib-alert-option-button>
        </div>
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    .rate {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 16px;
      padding: 24px 16px 12px;
    }
    h2 {
      margin: 0;
      font-size: var(--text-title-size);
    }
    lib-alert-option-button {
      align-self: flex-end;
      margin-inline-end: -10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardRateModalComponent {
  readonly rate = input<string | null>();

  protected readonly isOpen = signal(false);
  protected readonly face = computed(() => FACES.get(this.rate() ?? ''));

  open(): void {
    this.isOpen.set(true);
  }

  close(): void {
    this.isOpen.set(false);
  }
}
