import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/subtract_24_filled.svg';
import { BaseIconComponent } from '@kit/icons/base-icon.component';

@Component({ selector: 'subtract-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Subtract24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
