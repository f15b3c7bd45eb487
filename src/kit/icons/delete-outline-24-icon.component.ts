import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/delete_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'delete-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeleteOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
