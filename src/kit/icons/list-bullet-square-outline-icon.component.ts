import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/text_bullet_list_square_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'list-bullet-square-outline-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListBulletSquareOutlineIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
