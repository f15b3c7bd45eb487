import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/slide_text_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'power-point-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PowerPointContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
