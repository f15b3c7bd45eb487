import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/add_square_20_regular.svg';
import { BaseIconComponent } from '@kit/icons/base-icon.component';

@Component({ selector: 'plus-square-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class PlusSquareIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
