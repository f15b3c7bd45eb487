import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/shapes_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'svg-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SvgContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
