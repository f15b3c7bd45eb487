import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/document_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'file-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
