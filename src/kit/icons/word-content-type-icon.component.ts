import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/document_text_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'word-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WordContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
