import { inject, Injectable } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { ShownParameter } from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';

/** Shows a signature on the whole screen. Other values can be read in their row. */
@Injectable({ providedIn: 'root' })
export class SignatureViewer {
  private readonly modalPages = inject(ModalPages);
  private readonly customParamsService = inject(CustomParamsService);

  async open(parameter: ShownParameter): Promise<void> {
    if (parameter.field_type !== 'ftsignature' || !this.customParamsService.isValuePresent(parameter)) return;
    const { LibSignatureCustomParameterShowModalComponent } =
      await import('@kit/custom-parameters/lib-signature-custom-parameter-show-modal.component');
    await this.modalPages.open(
      LibSignatureCustomParameterShowModalComponent,
      { parameter },
      this.customParamsService.modalOptions(parameter.field_type),
    );
  }
}
