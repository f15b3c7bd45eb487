import { ChangeDetectionStrategy, Component, input, viewChild } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { LibSignatureCustomParameterEditModalComponent } from '@kit/custom-parameters/lib-signature-custom-parameter-edit-modal.component';

/** Asks before a drawn signature is lost: the client who has signed may be gone by then. */
@Component({
  selector: 'app-signature-modal',
  imports: [LibSignatureCustomParameterEditModalComponent],
  template: `<lib-signature-custom-parameter-edit-modal [selectedParameter]="selectedParameter()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignatureModalComponent {
  readonly selectedParameter = input.required<CustomParameter>();

  private readonly editor = viewChild.required(LibSignatureCustomParameterEditModalComponent);

  constructor() {
    injectOwnModal(() => this.editor().isSigned);
  }

  /** The framework tells only the outermost component. */
  ionViewDidEnter(): Promise<void> {
    return this.editor().ionViewDidEnter();
  }
}
