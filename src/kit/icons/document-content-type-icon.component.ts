import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/document_one_page_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'document-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
