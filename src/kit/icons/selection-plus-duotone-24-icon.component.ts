import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/selection-plus-duotone-24.svg';

@Component({
  selector: 'selection-plus-duotone-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectionPlusDuotone24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
