import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import type { DocumentType, MaterialAssetsDocumentItem } from '@app/models/material-assets-document';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { MaterialAssetItemFormViewModel } from './material-asset-item-form.view-model';

/** The form for goods of a document. Closes with the saved item, or without a result when the agent went back. */
@Component({
  selector: 'app-material-asset-item-form-modal',
  imports: [
    FormFrameComponent,
    LibInputFieldComponent,
    LibRequiredFieldHintComponent,
    LibSelectFieldComponent,
    TranslatePipe,
  ],
  providers: [MaterialAssetItemFormViewModel],
  templateUrl: './material-asset-item-form-modal.component.html',
  styles: `
    .pair {
      display: grid;
      grid-template-columns: var(--pair);
      gap: 10px;
    }
    /* The field beside a wrong one would grow by the height of its message. */
    .wrong {
      align-items: start;
    }
    .pair > * {
      min-width: 0;
    }
    /* Looks unlike an input field, because the value follows from the agent's choice and can't be edited. */
    .fact {
      --field-background: transparent;
      --field-border-color: var(--line);
    }
    .too-much {
      --TEXT_BASE_ON_LIGHT: var(--TEXT_CRITIC_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaterialAssetItemFormModalComponent implements OnInit {
  protected readonly vm = inject(MaterialAssetItemFormViewModel);

  readonly docType = input.required<DocumentType>();
  readonly editableItem = input<MaterialAssetsDocumentItem>();

  protected readonly REQUIRED = [Asterisk8IconComponent];
  protected readonly entered = () => [this.vm.nomenclatureItem(), this.vm.quantity()];
  protected readonly send = () => this.vm.submit();

  ngOnInit(): void {
    this.vm.init(this.docType(), this.editableItem());
  }
}
