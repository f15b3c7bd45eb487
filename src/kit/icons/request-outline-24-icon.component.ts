import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/clipboard_text_ltr_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'request-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RequestOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
