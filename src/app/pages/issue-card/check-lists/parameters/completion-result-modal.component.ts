import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { CheckListItem, CompletionOption } from '@app/models/check-list-item';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { completionOption } from './completion-option';

export interface CompletionResult {
  completionOptionId: number;
}

/** A sheet for the result of a point that asks for no other values. */
@Component({
  selector: 'app-completion-result-modal',
  imports: [
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  template: `
    <lib-sheet-modal-header>
      <lib-sheet-modal-header-title>{{
        'modals.completion-result.title' | translate
      }}</lib-sheet-modal-header-title>
    </lib-sheet-modal-header>
    <div class="completion-buttons">
      @if (successOption(); as option) {
        <lib-simple-button data-testid="success" (click)="submitSuccess()">{{
          option.label
        }}</lib-simple-button>
      }
      @if (failedOption(); as option) {
        <lib-simple-button class="outline failure" data-testid="failure" (click)="submitFailure()">{{
          option.label
        }}</lib-simple-button>
      }
    </div>
  `,
  styleUrl: './completion-buttons.css',
  styles: `
    :host {
      justify-content: flex-start;
    }
    .completion-buttons {
      display: flex;
      gap: 8px;
      padding: 10px var(--page-edge);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompletionResultModalComponent {
  private readonly ownModal = injectOwnModal();

  readonly item = input.required<CheckListItem>();

  protected readonly successOption = computed(() => completionOption(this.item(), 'success'));
  protected readonly failedOption = computed(() => completionOption(this.item(), 'failed'));

  protected submitSuccess(): void {
    this.close(this.successOption()!);
  }

  protected submitFailure(): void {
    this.close(this.failedOption()!);
  }

  private close({ id }: CompletionOption): void {
    const result: CompletionResult = { completionOptionId: id };
    this.ownModal.dismiss(result);
  }
}
