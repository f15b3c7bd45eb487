import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/checkbox_unchecked_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'checkbox-empty-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class CheckboxEmptyIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
