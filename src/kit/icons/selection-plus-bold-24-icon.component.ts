import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/selection-plus-bold-24.svg';

@Component({
  selector: 'selection-plus-bold-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectionPlusBold24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
