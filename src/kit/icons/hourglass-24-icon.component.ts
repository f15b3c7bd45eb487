import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/hourglass_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'hourglass-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Hourglass24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
