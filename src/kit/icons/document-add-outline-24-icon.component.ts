import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/document_add_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'document-add-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentAddOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
