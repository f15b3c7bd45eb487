import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/document_table_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'excel-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExcelContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
