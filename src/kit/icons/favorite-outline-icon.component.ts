import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/star_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'favorite-outline-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteOutlineIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
