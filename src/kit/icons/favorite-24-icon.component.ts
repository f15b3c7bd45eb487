import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/star_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'favorite-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Favorite24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
