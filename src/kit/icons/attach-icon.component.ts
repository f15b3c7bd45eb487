import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/attach_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'attach-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class AttachIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
