import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/document_pdf_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'pdf-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
