import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/list-add-outline-24.svg';

@Component({
  selector: 'list-add-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListAddOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
